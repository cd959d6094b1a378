import { type OperatorFunction, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirLista } from '#core/http/dados-da-resposta';

/**
 * The offers of an answer that `querer` accepts, or null if there are none. A refusal is an error, not an empty
 * list.
 */
export function comOfertas<T>(
  querer: (oferta: T) => boolean = () => true,
): OperatorFunction<ApiResponse<T[] | null>, T[] | null> {
  return map((resposta) => {
    const ofertas = exigirLista(resposta).filter(querer);
    return ofertas.length ? ofertas : null;
  });
}
