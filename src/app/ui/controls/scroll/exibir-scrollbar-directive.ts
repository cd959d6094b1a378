import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** Gives a content area a thin scrollbar that stays in view. */
@Directive({ selector: '[exibirScrollbar]' })
export class ExibirScrollbarDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // An `ion-content` scrolls within its shadow, where the app's styles don't reach.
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
