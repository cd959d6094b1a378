import { type OperatorFunction, map } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { EscritaRecusada } from '../../core/http/escrita-aceita';

/** What a read brings. A refusal is a failure, so that it is never shown as an empty list. */
export function dados<T>(): OperatorFunction<ApiResponse<T>, T> {
  return map((resposta) => {
    if (resposta.hasNotifications) throw new EscritaRecusada(resposta);
    return resposta.data;
  });
}

/** The same for a list, which may come as nothing. */
export function itens<T>(): OperatorFunction<ApiResponse<T[] | null>, T[]> {
  return (respostas) =>
    respostas.pipe(
      dados(),
      map((lista) => lista ?? []),
    );
}
