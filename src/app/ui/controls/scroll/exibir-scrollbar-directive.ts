import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** Gives a scrolling area a thin scrollbar that is always visible. */
@Directive({ selector: '[exibirScrollbar]' })
export class ExibirScrollbarDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // An `ion-content` scrolls inside its shadow DOM, where the app's styles don't apply: add a style element
    // there.
    afterNextRender(() => {
      const estilo = document.createElement('style');
      estilo.textContent = `
        :is(.inner-scroll, [exibirScrollbar])::-webkit-scrollbar { width: 5px }
        :is(.inner-scroll, [exibirScrollbar])::-webkit-scrollbar-thumb {
          border-radius: 1rem;
          background: var(--border);
        }`;
      (host.shadowRoot ?? host).append(estilo);
    });
  }
}
