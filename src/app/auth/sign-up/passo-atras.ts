import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';

import { NavegacaoService, caminhoDe } from '../../core/navigation/navegacao-service';

/**
 * Leads every step back in the browser's history to `destino`, unless it ends on the page itself. It
 * holds as long as the page lives, also under others. Call it in the page's constructor.
 */
export function desviarPassoAtras(pagina: string, destino: string): void {
  const navegacaoService = inject(NavegacaoService);
  const router = inject(Router);
  router.events.pipe(takeUntilDestroyed()).subscribe((evento) => {
    if (!(evento instanceof NavigationStart) || evento.navigationTrigger !== 'popstate') return;
    const caminho = caminhoDe(evento.url);
    if (caminho === pagina || caminho === destino) return;
    // Only a navigation that has begun gives way to another.
    queueMicrotask(() => {
      // A page further down has led it elsewhere already.
      if (router.currentNavigation()?.id !== evento.id) return;
      void navegacaoService.voltarPara(destino, { replaceUrl: true });
    });
  });
}
