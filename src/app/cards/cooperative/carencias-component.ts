/*
 * Lays out each waiting period as a name and its status in two grid columns, in capitals, or a
 * single full-width line when there are none.
 */
import { UpperCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';

import type { Carencia } from '#core/models/beneficiario';

/** The waiting periods on the back of a card. */
@Component({
  selector: 'app-carencias-do-cartao',
  imports: [UpperCasePipe],
  template: `
    @for (carencia of carencias(); track $index) {
      <span>{{ carencia.nomeCarencia | uppercase }}</span>
      <strong>{{ carencia.situacao | uppercase }}</strong>
    } @empty {
      <strong class="nenhuma">SEM CARÊNCIAS A CUMPRIR</strong>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 2fr minmax(min-content, 1fr);
      gap: var(--space-2) var(--space-3);
      font: var(--type-small);
    }

    span + strong {
      text-align: right;
    }

    .nenhuma {
      grid-column: 1 / -1;
    }
  `,
})
export class CarenciasComponent {
  readonly carencias = input<readonly Carencia[] | null>();
}
