import { type Observable, map } from 'rxjs';

import type { ApiResponse } from './api-response';

/** What the envelope holds, for a resource; a refusal or an empty envelope counts as a failure. */
export function soDados<T>(resposta: Observable<ApiResponse<T | null>>): Observable<T> {
  return resposta.pipe(
    map(({ data, mensagem }) => {
      if (data === null || data === undefined) throw new Error(mensagem ?? 'A resposta veio vazia');
      return data;
    }),
  );
}
