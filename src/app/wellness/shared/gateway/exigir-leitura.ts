import { type Observable, map } from 'rxjs';

import { exigirResposta } from '#core/http/dados-da-resposta';
import type { Leitura } from './recursos-bem-estar';

/** The data of a read. No token and a refusal are failures: "none" must not stand for them. */
export function exigirLeitura<T>(leitura: Leitura<T>): Observable<T> {
  return leitura.pipe(
    map((resposta) => {
      if (resposta) return exigirResposta(resposta);
      throw new Error('O Zad-Iziro não respondeu.');
    }),
  );
}
