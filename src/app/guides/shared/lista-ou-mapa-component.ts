import { Component, input, model } from '@angular/core';

/** Switches a list of results between its two views. The filled button leads to the other view. */
@Component({
  selector: 'lista-ou-mapa',
  template: `
    <button
      type="button"
      class="ui-button"
      [class.is-outline]="!mapa()"
      [attr.aria-pressed]="!mapa()"
      (click)="mapa.set(false)"
    >
      Lista
    </button>
    <button
      type="button"
      class="ui-button"
      [class.is-outline]="mapa()"
      [attr.aria-pressed]="mapa()"
      [disabled]="vazia()"
      (click)="mapa.set(true)"
    >
      Ver no Mapa
    </button>
  `,
  host: { class: 'ui-actions is-row' },
})
export class ListaOuMapaComponent {
  readonly mapa = model.required<boolean>();
  readonly vazia = input(false);
}
