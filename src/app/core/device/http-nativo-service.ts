import { Service } from '@angular/core';
import { CapacitorHttp } from '@capacitor/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { enderecoPermitido } from './no-navegador';

/** The number of redirects that browsers follow at most. */
const MAXIMO_DE_DESVIOS = 20;

export interface ConteudoBaixado {
  base64: string;
  tipo: string;
}

/**
 * Downloads files that the web view can't load: with request headers of our own, or from servers that don't
 * allow other origins. In a browser it is an ordinary request, and those limits apply.
 */
@Service()
export class HttpNativoService {
  /** The headers may hold a token. If the server redirects to another host, they are not sent there. */
  async baixar(
    url: string,
    headers: Record<string, string> = {},
    desvios = MAXIMO_DE_DESVIOS,
  ): Promise<ConteudoBaixado> {
    const href = enderecoPermitido(url);
    const { origin } = new URL(href);
    const disableRedirects = Object.keys(headers).length > 0;
    const resposta = await executar(() =>
      CapacitorHttp.get({ url: href, headers, responseType: 'blob', disableRedirects }),
    );
    const cabecalho = (procurado: string) =>
      Object.entries(resposta.headers).find(([nome]) => nome.toLowerCase() === procurado)?.[1];

    const destino = resposta.status >= 300 && resposta.status <= 399 && cabecalho('location');
    if (destino && desvios) {
      const seguinte = new URL(destino, href);
      return this.baixar(seguinte.href, seguinte.origin === origin ? headers : {}, desvios - 1);
    }
    // The plugin gives a file as a string. An object is a JSON answer, in which the server refuses.
    if (resposta.status < 200 || resposta.status > 299 || typeof resposta.data !== 'string') {
      const { status } = resposta;
      throw new ErroDispositivo('falha', `${href} respondeu ${status}`, { cause: { status } });
    }
    return { base64: resposta.data, tipo: cabecalho('content-type') ?? '' };
  }
}
