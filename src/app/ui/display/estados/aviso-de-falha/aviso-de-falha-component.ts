import { Component, ElementRef, afterNextRender, inject } from '@angular/core';

import { FalhasAContar } from '#core/http/falhas-a-contar';

/** What went wrong, in the words between the tags, above the button that tries again. */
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
      // Below a long page the button would seem to have done nothing.
      aviso.scrollIntoView?.({ block: 'nearest' });
    });
  }
}
