import { Component } from '@angular/core';

/** What went wrong, in the words between the tags, above the button that tries again. */
@Component({
  selector: 'aviso-de-falha',
  template: `
    <i class="fal fa-exclamation-circle" aria-hidden="true"></i>
    <span><ng-content /></span>
  `,
  host: { class: 'ui-notice is-danger', role: 'alert' },
})
export class AvisoDeFalhaComponent {}
