import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { catchError, exhaustMap, filter, first, of, switchMap, timer } from 'rxjs';

import { environment } from '#core/config/environment';
import { type Rota, existeEm } from './rota';

/**
 * Loads the code of the home while the member is on the log-in page. Loads the pages that are often opened from
 * the home while the member is there.
 */
export function carregarAntes(
  primeiras: readonly Rota[],
  demais: () => Promise<readonly Rota[]>,
): void {
  const router = inject(Router);
  const aoChegar = (pagina: RegExp, espera: number, carregar: () => Promise<boolean>) =>
    router.events
      .pipe(
        filter((evento) => evento instanceof NavigationEnd && pagina.test(router.url)),
        exhaustMap(() =>
          timer(espera).pipe(
            switchMap(carregar),
            catchError(() => of(false)),
          ),
        ),
        // If loading fails, try again the next time this page is shown. The member is told only if they open a
        // page that can't be loaded.
        first(Boolean),
      )
      .subscribe();

  aoChegar(/^\/login/, 0, () =>
    carregarPaginas(primeiras.filter(({ aposLogin }) => aposLogin?.(environment))),
  );
  // Wait 2 s, so that the home's own requests come first.
  const frequentes = (rotas: readonly Rota[]) =>
    carregarPaginas(rotas.filter((rota) => rota.frequente && existeEm(rota, environment)));
  aoChegar(/^\/(orbel|faculdadevestra)\/home/, 2000, async () => {
    const cargas = await Promise.all([frequentes(primeiras), demais().then(frequentes)]);
    prepararEscrita();
    return cargas.every(Boolean);
  });
}

/**
 * The first time that a browser sorts names or formats an amount or a date, it loads the rules of the language.
 * That would freeze the page that needs them, so do it now, while the browser is idle.
 */
function prepararEscrita(): void {
  if (!('requestIdleCallback' in globalThis)) return;
  requestIdleCallback(() => 'a'.localeCompare('b', 'pt-BR'));
  requestIdleCallback(() => (0).toLocaleString('pt-BR'));
  requestIdleCallback(() => new Date().toLocaleDateString('pt-BR'));
}

async function carregarPaginas(rotas: readonly Rota[]): Promise<boolean> {
  const cargas = await Promise.allSettled(rotas.map(({ loadComponent }) => loadComponent?.()));
  return cargas.every(({ status }) => status === 'fulfilled');
}
