import { type Observable, map } from 'rxjs';

import type { ApiResponse } from './api-response';
import { exigirResposta } from './exigir-dados';

/** What an answer brings, for a resource: there may be none, and only a refusal is a failure. */
export function dadosSeHouver<T>(resposta: Observable<ApiResponse<T>>): Observable<T> {
  return resposta.pipe(map(exigirResposta));
}
