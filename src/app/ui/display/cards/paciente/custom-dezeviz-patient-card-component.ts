import { Component, booleanAttribute, computed, input } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { OpcaoPacienteComponent } from './opcao-paciente-component';
import { type Paciente, situacaoDe } from './paciente';
import { PatientCardComponent } from './patient-card-component';

/**
 * The card of one insured person. Pages handle a tap on it with `(click)`. The arrow opens a list to choose
 * another person.
 */
@Component({
  selector: 'custom-seguros-patient-card',
  imports: [OpcaoPacienteComponent, StatusBadgeComponent, TitleCasePipe],
  template: `
    @if (patient(); as paciente) {
      <div class="ui-select">
        <span class="ui-avatar"><i class="fal fa-user" aria-hidden="true"></i></span>
        <span>
          <button type="button" class="ui-stretched">
            <strong>{{ paciente.pessoa.nome | titlecase }}</strong>
          </button>
          <small>{{ paciente.tipo | titlecase }}</small>
          <small>{{ paciente.nomePlano | titlecase }}</small>
          <small class="ui-number">{{ cartaoDe(paciente) }}</small>
          <status-badge [config]="situacao()" />
        </span>
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Trocar"
          aria-haspopup="dialog"
          (click)="$event.stopPropagation(); trocar(opcao)"
        >
          <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      </div>
    }
    <ng-template #opcao let-paciente><app-opcao-paciente [paciente]="paciente" /></ng-template>
  `,
  styleUrl: './patient-card-component.scss',
})
export class CustomDezevizPatientCardComponent<
  T extends Paciente = Paciente,
> extends PatientCardComponent<T> {
  /** Accepted, without effect: cards of dependants look the same. */
  readonly dependente = input(false, { transform: booleanAttribute });

  /** The badge: green for active people, grey for all others. The list shows more colours. */
  protected readonly situacao = computed(() => {
    const paciente = this.patient();
    const situacao = paciente && situacaoDe(paciente);
    const ativo = situacao?.dezevizType === 'success';
    return situacao && !ativo ? { text: situacao.text, icon: 'fal fa-minus' } : situacao;
  });
}
