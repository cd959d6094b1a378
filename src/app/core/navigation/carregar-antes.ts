import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { catchError, exhaustMap, filter, first, of, switchMap, timer } from 'rxjs';

import { environment } from '#core/config/environment';
import { type Rota, existeEm } from './rota';

/** Loads the home while members log in, and the pages they often open from it while they look at it. */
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
        // What fails is tried again the next time, and told when the member opens the page.
        first(Boolean),
      )
      .subscribe();

  aoChegar(/^\/login/, 0, () =>
    carregarPaginas(primeiras.filter(({ aposLogin }) => aposLogin?.(environment))),
  );
  // The home's own calls come first.
  const frequentes = (rotas: readonly Rota[]) =>
    carregarPaginas(rotas.filter((rota) => rota.frequente && existeEm(rota, environment)));
  aoChegar(/^\/(orbel|faculdadevestra)\/home/, 2000, async () => {
    const cargas = await Promise.all([frequentes(primeiras), demais().then(frequentes)]);
    prepararEscrita();
    return cargas.every(Boolean);
  });
}

/**
 * Before a browser first sorts names or writes an amount or a day, it reads how that is done here. The
 * page that needs it would stand still meanwhile.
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
