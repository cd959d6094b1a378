/*
 * Turns the status code of a booking into the configuration of a badge. The optional list of
 * statuses supplies the entry with that code, and the booking's own description stands in when
 * there is none.
 */
import { Component, computed, input } from '@angular/core';

import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import type { Agendamento, StatusAgendamento } from '../../agendamento';

/** The status of a booking, as a badge. */
@Component({
  selector: 'app-situacao-agendamento',
  imports: [StatusBadgeComponent],
  template: `<status-badge [config]="badge()" />`,
})
export class SituacaoAgendamentoComponent {
  readonly agendamento = input.required<Agendamento>();
  readonly situacoes = input<StatusAgendamento[]>();

  protected readonly badge = computed(() => {
    const { codStatusHorario, desStatus } = this.agendamento();
    // Undefined while no list is given, or if no entry has the code.
    const situacao = this.situacoes()?.find(({ valor }) => mesmoCodigo(valor, codStatusHorario));
    // Spreading undefined adds nothing, so the badge then gets just the text. It comes last to win
    // over a field of the same name in the entry.
    return { ...situacao, text: situacao?.nome ?? desStatus };
  });
}
