import { Component, input } from '@angular/core';

/** Makes a button or link a row of a list that opens something. */
@Component({
  selector: 'button[linha], a[linha]',
  template: `
    <i aria-hidden="true" [class]="icone()"></i>
    <span class="ui-row-text">
      <span class="ui-row-title">{{ linha() }}</span>
      @if (nota()) {
        <span class="ui-row-note">{{ nota() }}</span>
      }
    </span>
    <i aria-hidden="true" [class]="fim()"></i>
  `,
  host: { class: 'ui-row' },
})
export class LinhaComponent {
  readonly linha = input.required<string>();
  readonly icone = input.required<string>();
  readonly nota = input<string | null>();
  readonly fim = input('fal fa-chevron-right');
}
