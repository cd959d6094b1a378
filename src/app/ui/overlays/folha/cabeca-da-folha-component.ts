/*
 * Shows a sheet's title as HTML, beside an optional close button. The button only emits `fechar`;
 * closing is up to the parent.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';

import { HtmlDeForaDirective } from '#core/text/html-de-fora-directive';

/** The title of a sheet, and the button that closes it. */
@Component({
  selector: 'app-cabeca-da-folha',
  imports: [HtmlDeForaDirective],
  template: `
    <h2 [htmlDeFora]="titulo()"></h2>
    @if (comFechar()) {
      <button type="button" class="ui-icon-button" aria-label="Fechar" (click)="fechar.emit()">
        <i class="fal fa-times" aria-hidden="true"></i>
      </button>
    }
  `,
  host: { class: 'ui-sheet-head' },
})
export class CabecaDaFolhaComponent {
  readonly titulo = input<string | null>();
  /**
   * The bare attribute counts as true, and the text "false" hides the button.
   */
  readonly comFechar = input(true, { transform: booleanAttribute });
  readonly fechar = output();
}
