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
    const navegacao = router.currentNavigation();
    // A page further down has led it elsewhere already.
    if (navegacao?.id !== evento.id || caminho === pagina || caminho === destino) return;
    // While it runs, the next one would not count as a way back, and the pages above would stay.
    navegacao.abort();
    void navegacaoService.voltarPara(destino, { replaceUrl: true });
  });
}
