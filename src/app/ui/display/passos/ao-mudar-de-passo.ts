import { ElementRef, afterRenderEffect, inject } from '@angular/core';

import { focar } from '#core/navigation/passar-o-foco';
import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';

/**
 * For pages with several steps. After each change of step it scrolls to the top and focuses the heading, or the
 * element `inicio`: the focus would otherwise be lost with the button that was tapped. It also ignores the
 * second tap of a double tap, which would hit the new step. To go back see `passoAnterior` in
 * `GenericHeaderComponent`.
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
