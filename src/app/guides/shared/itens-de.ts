import { type Observable, map } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';

/** The list in the back end's answer. A refusal becomes a failure. */
export function itensDe<T>(resposta: Resposta<T[]>): Observable<T[]> {
  return resposta.pipe(map(exigirLista));
}
