import { Service, inject } from '@angular/core';
import { type PreloadingStrategy, type Route, Router } from '@angular/router';
import { EMPTY, type Observable, catchError, switchMap, timer } from 'rxjs';

import { environment } from '../config/environment';
import type { Rota } from './rota';

/** Loads the home while members log in, and the pages they often open from it while they look at it. */
@Service()
export class CarregarAntes implements PreloadingStrategy {
  private readonly router = inject(Router);

  preload(
    { aposLogin, frequente }: Route & Pick<Rota, 'aposLogin' | 'frequente'>,
    carregar: () => Observable<unknown>,
  ): Observable<unknown> {
    const { url } = this.router;
    const noLogin = url.startsWith('/login') && aposLogin?.(environment);
    if (!noLogin && !(frequente && /^\/(orbel|faculdadevestra)\/home/.test(url))) return EMPTY;
    // The home's own calls come first. What fails here is told when the member opens the page.
    return timer(noLogin ? 0 : 2000).pipe(
      switchMap(carregar),
      catchError(() => EMPTY),
    );
  }
}
