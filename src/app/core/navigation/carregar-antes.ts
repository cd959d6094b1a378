import { Service, inject } from '@angular/core';
import { type PreloadingStrategy, type Route, Router } from '@angular/router';
import { EMPTY, type Observable, catchError, switchMap, timer } from 'rxjs';

import type { Rota } from './rota';

/** Loads the pages that members often open from the home, while they look at it. */
@Service()
export class CarregarAntes implements PreloadingStrategy {
  private readonly router = inject(Router);

  preload(
    { frequente }: Route & Pick<Rota, 'frequente'>,
    carregar: () => Observable<unknown>,
  ): Observable<unknown> {
    if (!frequente || !this.router.url.startsWith('/orbel/home')) return EMPTY;
    // The home's own calls come first. What fails here is told when the member opens the page.
    return timer(2000).pipe(
      switchMap(carregar),
      catchError(() => EMPTY),
    );
  }
}
