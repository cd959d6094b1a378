import { type Observable, map } from 'rxjs';

import type { ApiResponse } from './api-response';
import { exigirDados } from './exigir-dados';

/** What an answer must bring, for a resource. */
export function soDados<T>(resposta: Observable<ApiResponse<T | null>>): Observable<T> {
  return resposta.pipe(map((corpo) => exigirDados(corpo)));
}
