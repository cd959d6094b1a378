/*
 * Connects the choice of a patient with the shared form that previews the refund of a
 * consultation. The form receives the patient list as data, a flag for a missing patient, and the
 * calculation as a function. A change in the patient card goes to trocar, which updates atual and
 * stores the choice, so the next calculation is for the new patient.
 */
import { Component, inject, input } from '@angular/core';

import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { PreviaDeConsultaComponent } from '../../shared/previa-de-consulta/previa-de-consulta-component';
import { PacienteDaPagina } from '../pacientes-reembolso-service';
import { SaudeSeguradoraReembolsoService } from '../saude-seguradora-reembolso-service';

/** How much of a consultation the insurer would pay back. */
@Component({
  selector: 'app-solicitar-previa-reembolso-consulta-dezevi-zaude',
  imports: [CustomDezevizPatientShortComponent, PreviaDeConsultaComponent],
  template: `
    <app-previa-de-consulta
      [calcular]="calcular"
      [dados]="[paciente.recurso]"
      [semPaciente]="!paciente.atual()"
      [paginaOrigem]="paginaOrigem()"
    >
      <custom-seguros-patient-short
        [patient]="paciente.atual()"
        [patients]="paciente.lista()"
        [exibirBotao]="paciente.lista().length > 1"
        (patientChange)="paciente.trocar($event)"
      />
    </app-previa-de-consulta>
  `,
})
export class SolicitarPreviaReembolsoConsultaDezeviZaudePage {
  private readonly service = inject(SaudeSeguradoraReembolsoService);

  readonly paginaOrigem = input<string>();

  protected readonly paciente = new PacienteDaPagina('PREVIA_REEMBOLSO');

  /**
   * An arrow function in a field, so that `this` is still this page when the child calls it.
   * Reading the patient inside makes each call use the current one.
   */
  protected readonly calcular = (dataProcedimento: string) => {
    const segurado = this.paciente.atual();
    return this.service.postCalculoPreviaReembolso({
      codigoSegurado: segurado?.codigo,
      nomeSegurado: segurado?.pessoa.nome,
      planoSegurado: segurado?.nomePlano,
      dataProcedimento,
    });
  };
}
