import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, catchError, map, of } from 'rxjs';

import type { ApiResponse } from './api-response';

/** For what a page can do without: undefined until the answer is there, null when there is none. */
export function dadosOpcionais<T>(
  resposta: Observable<ApiResponse<T>>,
): Signal<T | null | undefined> {
  return toSignal(dadosOuNulo(resposta));
}

export function dadosOuNulo<T>(resposta: Observable<ApiResponse<T>>): Observable<T | null> {
  return resposta.pipe(
    map(({ data }) => data ?? null),
    catchError(() => of(null)),
  );
}
