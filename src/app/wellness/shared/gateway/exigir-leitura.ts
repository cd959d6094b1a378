import { type Observable, map } from 'rxjs';

import { exigirResposta } from '#core/http/dados-da-resposta';
import type { Leitura } from './recursos-bem-estar';

/**
 * Gives the data of a read. A refusal or a missing wellness token becomes an error: pages must not show either
 * as "none".
 */
export function exigirLeitura<T>(leitura: Leitura<T>): Observable<T> {
  return leitura.pipe(
    map((resposta) => {
      if (resposta) return exigirResposta(resposta);
      throw new Error('O Zad-Iziro não respondeu.');
    }),
  );
}
