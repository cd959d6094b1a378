import { ElementRef, afterRenderEffect, computed, inject } from '@angular/core';

import { semFoco } from '#core/navigation/passar-o-foco';

/** In ms. After a success, the next page usually opens sooner. */
const ESPERA_PELO_FOCO = 200;

/**
 * Locks a form while it is being sent: what the member changes in that time would be lost. The page can still be
 * scrolled, and its header and the buttons below the form stay usable.
 *
 * Call this in the constructor of the page or window. `quadro` finds the element around the form, if it isn't the
 * component's own.
 */
export function travarDurante(
  enviando: () => boolean,
  quadro: (elemento: Element) => Element | null = (elemento) => elemento,
): void {
  const { nativeElement } = inject<ElementRef<Element>>(ElementRef);
  const travado = computed(enviando);
  afterRenderEffect({
    write: (aoAcabar) => {
      if (!travado()) return;
      const focado = document.activeElement as HTMLElement | null;
      const partes = aTravar(quadro(nativeElement) ?? nativeElement);
      for (const parte of partes) parte.toggleAttribute('inert', true);
      aoAcabar(() => {
        for (const parte of partes) parte.toggleAttribute('inert', false);
        // Members who send with the Enter key are in a field, which has lost the focus. Give it back, unless an
        // error or the next page has taken it.
        setTimeout(() => semFoco() && focado?.focus({ preventScroll: true }), ESPERA_PELO_FOCO);
      });
    },
  });
}

function aTravar(quadro: Element): Element[] {
  const conteudos = [...quadro.querySelectorAll('ion-content')];
  // Windows and the log-in form have no `ion-content` of their own: lock all but the buttons below the fields.
  if (!conteudos.length)
    return [...quadro.querySelectorAll(':is(form, .rolavel) > :not(.ui-actions)')];
  // An inert `ion-content` can't be scrolled. Its slot holds only what the page has put into it.
  return conteudos.map(
    (conteudo) => conteudo.shadowRoot?.querySelector('slot:not([name])') ?? conteudo,
  );
}
