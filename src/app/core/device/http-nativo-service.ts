import { Service } from '@angular/core';
import { CapacitorHttp } from '@capacitor/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { enderecoPermitido } from './no-navegador';

/** As many as browsers follow. */
const MAXIMO_DE_DESVIOS = 20;

export interface ConteudoBaixado {
  base64: string;
  tipo: string;
}

/**
 * Downloads what the web view can't: with headers of its own, from servers that allow no other
 * origin. In a browser it is an ordinary request, and their rules hold.
 */
@Service()
export class HttpNativoService {
  /** The headers may hold a token: another host, to which the first one leads on, doesn't get them. */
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
    // Where a file was asked for, an object is a refusal.
    if (resposta.status < 200 || resposta.status > 299 || typeof resposta.data !== 'string') {
      throw new ErroDispositivo('falha', `${href} respondeu ${resposta.status}`);
    }
    return { base64: resposta.data, tipo: cabecalho('content-type') ?? '' };
  }
}
