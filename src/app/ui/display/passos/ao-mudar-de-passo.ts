import { ElementRef, afterRenderEffect, inject } from '@angular/core';

import { ignorarToqueDuploACada } from '../../../core/overlays/toque-duplo';

/**
 * For a page of several steps: each new one begins at the top, with the focus on its heading, and the
 * second of two quick taps doesn't reach it.
 */
export function aoMudarDePasso(passo: () => unknown): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  ignorarToqueDuploACada(passo);
  let anterior: unknown;
  afterRenderEffect(() => {
    const atual = passo();
    if (anterior !== undefined && anterior !== atual) {
      void pagina.querySelector('ion-content')?.scrollToTop();
      pagina.querySelector<HTMLElement>('ion-content h1')?.focus({ preventScroll: true });
    }
    anterior = atual;
  });
}
