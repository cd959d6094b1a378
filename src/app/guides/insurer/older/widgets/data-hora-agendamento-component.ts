/*
 * Shows one date-time string as two labelled parts, the day through dataDe and the time through
 * horaDe.
 */
import { Component, input } from '@angular/core';

import { dataDe, horaDe } from '../formatos';

@Component({
  selector: 'data-hora-agendamento',
  template: `
    <p>
      <span class="ui-row-note">Data</span>
      <strong>{{ dataDe(dataHora()) }}</strong>
    </p>
    <p>
      <span class="ui-row-note">Hora</span>
      <strong>{{ horaDe(dataHora()) }}</strong>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-8);
    }

    p {
      margin: 0;
    }

    strong {
      font: var(--type-heading);
    }
  `,
})
export class DataHoraAgendamentoComponent {
  readonly dataHora = input.required<string>();

  /**
   * A template can't reach imported functions, so these two fields make the formatters available
   * to it.
   */
  protected readonly dataDe = dataDe;
  protected readonly horaDe = horaDe;
}
