import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { exigirLista } from '../../core/http/dados-da-resposta';

/** The list that a lookup answers with; a refusal is a failure. */
export function itensDe<T>(resposta: Observable<ApiResponse<T[] | null>>): Observable<T[]> {
  return resposta.pipe(map(exigirLista));
}
