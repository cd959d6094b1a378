import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivationStart, Router } from '@angular/router';

import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';

/**
 * Leads every step back in the browser's history to `destino`, unless it ends on the page itself. It
 * holds as long as the page lives, also under others. Call it in the page's constructor.
 */
export function desviarPassoAtras(pagina: string, destino: string): void {
  const navegacaoService = inject(NavegacaoService);
  const router = inject(Router);
  router.events.pipe(takeUntilDestroyed()).subscribe((evento) => {
    // At `ActivationStart` no open window and no typed text holds the member on the page any more.
    if (!(evento instanceof ActivationStart)) return;
    const navegacao = router.currentNavigation();
    // A page further down may have led it elsewhere already.
    if (navegacao?.trigger !== 'popstate') return;
    const caminho = caminhoDe(navegacao.initialUrl.toString());
    if (caminho === pagina || caminho === destino) return;
    void navegacaoService.voltarPara(destino, { replaceUrl: true });
  });
}
