import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';

/** The list that a lookup answers with; a refusal is a failure. */
export function itensDe<T>(resposta: Observable<ApiResponse<T[] | null>>): Observable<T[]> {
  return resposta.pipe(
    map(({ data, hasNotifications }) => {
      if (hasNotifications) throw new Error('A busca foi recusada');
      return data ?? [];
    }),
  );
}
