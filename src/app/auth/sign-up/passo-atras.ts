import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivationStart, Router } from '@angular/router';

import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';

/**
 * Redirects every step back in the browser's history to `destino`, unless it ends on the page itself. This
 * works as long as the page exists, also while other pages are open above it. Call it in the page's
 * constructor.
 */
export function desviarPassoAtras(pagina: string, destino: string): void {
  const navegacaoService = inject(NavegacaoService);
  const router = inject(Router);
  router.events.pipe(takeUntilDestroyed()).subscribe((evento) => {
    // Redirect only at `ActivationStart`: until then an open window or typed text may still keep the member on
    // the page.
    if (!(evento instanceof ActivationStart)) return;
    const navegacao = router.currentNavigation();
    // A page further below may already have redirected this step: then its trigger is no longer "popstate".
    if (navegacao?.trigger !== 'popstate') return;
    const caminho = caminhoDe(navegacao.initialUrl.toString());
    if (caminho === pagina || caminho === destino) return;
    void navegacaoService.voltarPara(destino, { replaceUrl: true });
  });
}
