import { Component, computed, input } from '@angular/core';

import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import type { PacienteReembolso } from '../../shared/reembolso';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';

/**
 * The patient of a request. The member can change the patient here, unless the whole app's selection decides.
 */
@Component({
  selector: 'app-paciente-da-cooperativa',
  imports: [CustomDezevizPatientShortComponent],
  template: `
    <custom-seguros-patient-short
      [detalhar]="contexto().variosPlanos()"
      [patient]="atual()"
      [patients]="pacientes()"
      [exibirBotao]="contexto().podeEscolher() && pacientes().length > 1"
      (patientChange)="contexto().escolher($event.codigo)"
    />
  `,
  styles: ':host { display: block }',
})
export class PacienteDaCooperativaComponent {
  readonly contexto = input.required<ContextoDaCooperativa>();

  protected readonly pacientes = computed(() =>
    this.contexto()
      .familia()
      .map(({ nome, numeroCarteira, nomePlano, situacao }): PacienteReembolso => ({
        codigo: numeroCarteira,
        tipo: 'Paciente',
        nomePlano: nomePlano || this.contexto().nomePlano(),
        nomeSituacao: situacao,
        pessoa: { nome },
      })),
  );
  protected readonly atual = computed(() =>
    this.pacientes().find(({ codigo }) => codigo === this.contexto().paciente()?.numeroCarteira),
  );
}
