import { ElementRef, afterRenderEffect, inject } from '@angular/core';

/** For a page of several steps: each new one begins at the top, with the focus on its heading. */
export function aoMudarDePasso(passo: () => unknown): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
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
