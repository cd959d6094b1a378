/*
 * Lists the guides of a service with number, client, date and amount, or a short message if there
 * are none. It loads nothing itself: the parent passes the finished list. Rows are tracked by
 * position, as a guide may lack a number and so has no dependable key.
 */
import { Component, input } from '@angular/core';

import { diaOuTexto } from '#core/text/dia';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { ReaisPipe } from '../shared/reais-pipe';
import type { GuiaProduzida } from './producao';

@Component({
  selector: 'app-guias-do-servico',
  imports: [ReaisPipe, VazioComponent],
  template: `
    <div class="ui-list">
      @for (guia of guias(); track $index) {
        <div class="ui-row">
          <span class="ui-row-text">
            <span class="ui-row-note ui-number">GUIA: {{ guia.numeroGuia || '--' }}</span>
            <span class="ui-row-title">{{ guia.nomeCliente }}</span>
            <span class="ui-row-note ui-number">{{ dia(guia.dataAtendimento) }}</span></span
          >
          <span class="ui-row-value ui-number">{{ guia.valor | reais }}</span>
        </div>
      } @empty {
        <app-vazio compacta titulo="Nenhuma guia para este serviço" />
      }
    </div>
  `,
  host: { class: 'ui-section' },
})
export class GuiasDoServicoComponent {
  readonly guias = input.required<readonly GuiaProduzida[]>();

  /**
   * A template can call only members of its class, so the imported function is exposed here.
   */
  protected readonly dia = diaOuTexto;
}
