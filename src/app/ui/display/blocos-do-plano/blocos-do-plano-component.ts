/*
 * Draws each block of the input as an expandable card around a list of its data, followed by an
 * optional button for documents. It keeps no state of its own: the blocks come in from the page,
 * and a tap on the button goes back out through `documentos`.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';

import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';

/** The data of a contract in blocks that open at a tap, the first one open, with a button for its documents. */
@Component({
  selector: 'app-blocos-do-plano',
  imports: [ExpandCardComponent, ListaDeDadosComponent],
  template: `
    <h2 class="ui-hidden">Dados do contrato</h2>
    <div class="ui-list">
      @for (bloco of blocos(); track $index) {
        <expand-card dezeviz leftTitle [title]="bloco.titulo" [expanded]="$first">
          <app-lista-de-dados [dados]="bloco.dados" />
        </expand-card>
      }
    </div>
    @if (comDocumentos()) {
      <div class="ui-list">
        <button type="button" class="ui-row" (click)="documentos.emit()">
          <i class="fal fa-file-alt" aria-hidden="true"></i>
          <span class="ui-row-text ui-row-title">Documentos Digitais</span>
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  host: { class: 'ui-section' },
})
export class BlocosDoPlanoComponent {
  /**
   * Asks only for the shape it reads, so the results of `bloco` fit without a conversion.
   */
  readonly blocos = input.required<readonly { titulo: string; dados: readonly Dado[] }[]>();
  /**
   * The button is there by default; a page has to pass false to leave it out.
   */
  readonly comDocumentos = input(true, { transform: booleanAttribute });

  /**
   * Carries no value, so the page decides what a tap opens.
   */
  readonly documentos = output();
}
