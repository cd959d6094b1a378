import { ElementRef, afterRenderEffect, inject } from '@angular/core';

import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';

/**
 * For a page of several steps: each new one begins at the top, with the focus on its heading, or on the
 * `inicio` that the page names, and the second of two quick taps doesn't reach it. The focus would
 * otherwise go with the button that was tapped.
 */
export function aoMudarDePasso(passo: () => unknown, inicio = 'h1'): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  ignorarToqueDuploACada(passo);
  let anterior: unknown;
  afterRenderEffect(() => {
    const atual = passo();
    if (anterior !== undefined && anterior !== atual) {
      void pagina.querySelector('ion-content')?.scrollToTop();
      const destino = pagina.querySelector<HTMLElement>(`ion-content :is(${inicio})`);
      if (destino && destino.tabIndex < 0) destino.tabIndex = -1;
      destino?.focus({ preventScroll: true });
    }
    anterior = atual;
  });
}
