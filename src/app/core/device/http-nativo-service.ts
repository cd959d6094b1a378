import { Service } from '@angular/core';
import { CapacitorHttp } from '@capacitor/core';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { executar } from '#core/config/plugin';
import { enderecoPermitido } from './no-navegador';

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
  async baixar(url: string, headers: Record<string, string> = {}): Promise<ConteudoBaixado> {
    const endereco = enderecoPermitido(url);
    const resposta = await executar(() =>
      CapacitorHttp.get({ url: endereco, headers, responseType: 'blob' }),
    );
    // Where a file was asked for, an object is a refusal.
    if (resposta.status < 200 || resposta.status > 299 || typeof resposta.data !== 'string') {
      throw new ErroDispositivo('falha', `${endereco} respondeu ${resposta.status}`);
    }
    const tipo = Object.entries(resposta.headers).find(
      ([nome]) => nome.toLowerCase() === 'content-type',
    );
    return { base64: resposta.data, tipo: tipo?.[1] ?? '' };
  }
}
