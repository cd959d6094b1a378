import { TitleCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';

import { StatusBadgeComponent } from '../status-badge/status-badge-component';
import { type Paciente, situacaoDe } from './paciente';

/** A person in a list to choose a patient from. */
@Component({
  selector: 'app-opcao-paciente',
  imports: [StatusBadgeComponent, TitleCasePipe],
  template: `
    @let pessoa = paciente();
    <span class="ui-row-title">
      @if (pessoa.tipo) {
        {{ pessoa.tipo | titlecase }}:
      }
      {{ pessoa.pessoa.nome | titlecase }}
    </span>
    <span class="ui-row-note">{{ pessoa.nomePlano | titlecase }}</span>
    <span class="ui-row-note ui-number">CARTÃO - {{ pessoa.codigo }}</span>
    <status-badge [config]="situacaoDe(pessoa)" />
  `,
  styles: `
    status-badge {
      margin-top: var(--space-2);
    }
  `,
})
export class OpcaoPacienteComponent {
  readonly paciente = input.required<Paciente>();

  protected readonly situacaoDe = situacaoDe;
}
