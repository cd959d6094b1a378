/*
 * Draws a single tappable row with a picture, a title and a note, and leaves to its parent what a
 * tap opens.
 */
import { Component, input, output } from '@angular/core';

/** The button that opens the page about the service. */
@Component({
  selector: 'app-entrada-ajuda',
  template: `
    <button type="button" class="ui-row" (click)="abrir.emit()">
      <img alt="" width="44" height="44" src="assets/img/2020/home/ajuda.svg" />
      <span class="ui-row-text">
        <span class="ui-row-title">{{ titulo() }}</span>
        <span class="ui-row-note">{{ texto() }}</span>
      </span>
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  host: { class: 'ui-list' },
})
export class EntradaAjudaComponent {
  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  /**
   * Emits without a value: the tap itself is the whole message.
   */
  readonly abrir = output();
}
