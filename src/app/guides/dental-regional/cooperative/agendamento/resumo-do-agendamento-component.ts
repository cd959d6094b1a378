/*
 * Shows a provider's card and, below it, a short list of facts about the appointment. The rows are
 * computed from the inputs, and those with no value are left out, so the same component serves
 * before and after a time is chosen.
 */
import { Component, computed, input } from '@angular/core';

import { formatarDia } from '#core/text/dia';
import { CardPrestadorCorvinaComponent } from '../card-prestador/card-prestador-corvina-component';
import type { EscolhaDeAgendamento } from '../detalhes-agendamento-corvina-store-service';
import type { EnderecoPrestadorCorvina, PrestadorCorvina } from '../guia-corvina-models';

/** The provider and the place of an appointment, and its day and time once they are chosen. */
@Component({
  selector: 'resumo-do-agendamento',
  imports: [CardPrestadorCorvinaComponent],
  template: `
    <card-prestador [prestador]="prestador()" [endereco]="endereco()" />
    <div class="ui-list">
      @for (campo of campos(); track campo.nome) {
        <div class="ui-row">
          <span class="ui-row-text ui-muted">{{ campo.nome }}</span>
          <span class="ui-row-value valor">{{ campo.valor }}</span>
        </div>
      }
    </div>
  `,
  styles: `
    .valor {
      white-space: pre-line;
    }
  `,
  host: { class: 'ui-actions' },
})
export class ResumoDoAgendamentoComponent {
  readonly prestador = input.required<PrestadorCorvina>();
  readonly endereco = input<EnderecoPrestadorCorvina>();
  /**
   * May be left unset while the member is still choosing; the time row is then missing.
   */
  readonly escolha = input<EscolhaDeAgendamento>();

  /**
   * Phone numbers are joined by line breaks, which the pre-line style of the value keeps, so two
   * numbers take two lines in one row. An empty list of phones joins to an empty text, and the
   * filter removes that row as well.
   */
  protected readonly campos = computed(() =>
    [
      { nome: 'Telefone', valor: this.endereco()?.fones?.join('\n') },
      { nome: 'Data', valor: formatarDia(this.escolha()?.data) },
      { nome: 'Hora', valor: this.escolha()?.horario },
    ].filter(({ valor }) => valor),
  );
}
