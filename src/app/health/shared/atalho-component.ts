import { Component, input } from '@angular/core';

/** The content of a row that leads to another page: `<button app-atalho icone="…" nota="…">Title</button>`. */
@Component({
  selector: 'button[app-atalho]',
  template: `
    <i aria-hidden="true" [class]="icone()"></i>
    <span class="ui-row-text">
      <span class="ui-row-title"><ng-content /></span>
      @if (nota()) {
        <span class="ui-row-note">{{ nota() }}</span>
      }
    </span>
    <i class="fal fa-chevron-right" aria-hidden="true"></i>
  `,
  host: { class: 'ui-row', type: 'button' },
})
export class AtalhoComponent {
  readonly icone = input.required<string>();
  readonly nota = input<string>();
}
