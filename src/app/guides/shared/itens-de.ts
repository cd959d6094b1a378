import { type Observable, map } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';

/** The list that a lookup answers with; a refusal is a failure. */
export function itensDe<T>(resposta: Resposta<T[]>): Observable<T[]> {
  return resposta.pipe(map(exigirLista));
}
