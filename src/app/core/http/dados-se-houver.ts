import { type Observable, map } from 'rxjs';

import type { ApiResponse } from './api-response';
import { exigirDados } from './exigir-dados';

/** Like `soDados`, where an empty envelope means "there is none": only a refusal is a failure. */
export function dadosSeHouver<T>(resposta: Observable<ApiResponse<T>>): Observable<T> {
  return resposta.pipe(map((corpo) => (corpo.hasNotifications ? exigirDados(corpo) : corpo.data)));
}
