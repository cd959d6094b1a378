import { type Observable, map } from 'rxjs';

import type { Leitura } from './recursos-bem-estar';

/** The data of a read. No token and a refusal are failures: "none" must not stand for them. */
export function exigirLeitura<T>(leitura: Leitura<T>): Observable<T> {
  return leitura.pipe(
    map((resposta) => {
      if (resposta && !resposta.hasNotifications) return resposta.data;
      throw new Error(resposta?.mensagem ?? 'O Zad-Iziro não respondeu.');
    }),
  );
}
