import { ElementRef, afterRenderEffect, inject } from '@angular/core';

import { focar } from '#core/navigation/passar-o-foco';
import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';

/**
 * For a page of several steps: each new one begins at the top, with the focus on its heading, or on the
 * `inicio` that the page names, and the second of two quick taps doesn't reach it. The focus would
 * otherwise go with the button that was tapped. For the way back see `passoAnterior` of the header.
 */
export function aoMudarDePasso(passo: () => unknown, inicio = 'h1'): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  ignorarToqueDuploACada(passo);
  let anterior: unknown;
  afterRenderEffect(() => {
    const atual = passo();
    if (anterior !== undefined && anterior !== atual) {
      const conteudo = pagina.querySelector('ion-content');
      void conteudo?.scrollToTop();
      focar((conteudo ?? pagina).querySelector<HTMLElement>(inicio));
    }
    anterior = atual;
  });
}
