/*
 * A title button that shows or hides whatever the parent puts inside; one signal drives the rows,
 * the arrow and `aria-expanded` together.
 */
import { Component, input, signal } from '@angular/core';

/** Rows that stay hidden until their title is tapped. */
@Component({
  selector: 'lista-recolhida',
  template: `
    <button
      type="button"
      class="ui-row"
      [attr.aria-expanded]="aberta()"
      (click)="aberta.set(!aberta())"
    >
      <span class="ui-row-text ui-row-title">{{ titulo() }}</span>
      <i aria-hidden="true" [class]="aberta() ? 'fal fa-angle-up' : 'fal fa-angle-down'"></i>
    </button>
    @if (aberta()) {
      <ng-content />
    }
  `,
  host: { class: 'ui-list' },
})
export class ListaRecolhidaComponent {
  readonly titulo = input.required<string>();

  /**
   * Starts closed. The parent creates its projected rows even while this is false.
   */
  protected readonly aberta = signal(false);
}
