import { type OperatorFunction, map, pipe } from 'rxjs';

import type { ApiResponse } from '../../../core/http/api-response';
import { exigirEscritaAceita } from '../../../core/http/escrita-aceita';

/** The list in an answer. A refusal is a failure, not an empty list. */
export function listaDaResposta<T>(): OperatorFunction<ApiResponse<T[] | null>, T[]> {
  return pipe(
    exigirEscritaAceita(),
    map((resposta) => resposta?.data ?? []),
  );
}
