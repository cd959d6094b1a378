import { type OperatorFunction, map, pipe } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { exigirEscritaAceita } from '../../core/http/escrita-aceita';

/** The wanted entries of an answer, or null without any. A refusal is a failure, not an empty list. */
export function comOfertas<T>(
  querer: (oferta: T) => boolean = () => true,
): OperatorFunction<ApiResponse<T[] | null>, T[] | null> {
  return pipe(
    exigirEscritaAceita(),
    map(({ data }) => {
      const ofertas = data?.filter(querer);
      return ofertas?.length ? ofertas : null;
    }),
  );
}
