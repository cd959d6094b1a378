import { Component, input, output } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';

/** An attached photo in a list. The content of the element stands before the button that removes the photo. */
@Component({
  selector: 'app-anexo',
  imports: [TitleCasePipe],
  template: `
    <img alt="" [src]="'data:image/jpeg;base64,' + base64()" />
    <span class="ui-row-text">
      <span class="ui-row-title">{{ nome() | titlecase }}</span>
      <span class="ui-row-note">{{ nota() }}</span>
    </span>
    <ng-content />
    <button
      type="button"
      class="ui-icon-button"
      [attr.aria-label]="'Remover ' + nome()"
      (click)="remover.emit()"
    >
      <i class="fal fa-trash-alt" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      gap: var(--space-2);
      padding-inline-end: var(--space-1);
    }
    img {
      flex: none;
      width: 40px;
      height: 40px;
      border-radius: var(--radius-small);
      object-fit: cover;
    }
  `,
  host: { class: 'ui-row' },
})
export class AnexoComponent {
  readonly nome = input.required<string>();
  readonly base64 = input.required<string>();
  readonly nota = input('');
  readonly remover = output();
}
