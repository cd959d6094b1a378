import { Component, input } from '@angular/core';

/** The error message below a question that still has to be answered. Its text stands between the tags. */
@Component({
  selector: 'falta-responder',
  template: `
    @if (falta()) {
      <p class="ui-field-help is-error">
        <i class="fal fa-exclamation-circle" aria-hidden="true"></i>
        <span><ng-content /></span>
      </p>
    }
  `,
  styles: ':host { display: block }',
  host: { role: 'alert' },
})
export class FaltaResponderComponent {
  readonly falta = input.required<boolean>();
}
