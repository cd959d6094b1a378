import { Component, ElementRef, afterNextRender, inject } from '@angular/core';

import { FalhasAContar } from '#core/http/falhas-a-contar';

/** An error message above the button with which the member can try again. The text stands between the tags. */
@Component({
  selector: 'aviso-de-falha',
  template: `
    <i class="fal fa-exclamation-circle" aria-hidden="true"></i>
    <span><ng-content /></span>
  `,
  host: { class: 'ui-notice is-danger', role: 'alert' },
})
export class AvisoDeFalhaComponent {
  constructor() {
    const falhasAContar = inject(FalhasAContar);
    const { nativeElement: aviso } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterNextRender(() => {
      falhasAContar.assumir(aviso.textContent);
      // Scroll to the message: below the visible part of a long page, the button would seem to have done
      // nothing.
      aviso.scrollIntoView?.({ block: 'nearest' });
    });
  }
}
