/*
 * Shows the patient components side by side and connects them through signals. A choice in either
 * card or in the first short line sets `paciente`, which the first card and the first two short
 * lines display. The second card stays on the first person, since its `patient` is fixed. The
 * proposals have their own list and signal.
 */
import { Component, signal } from '@angular/core';

import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { CustomDezevizPatientCardComponent } from './custom-dezeviz-patient-card-component';
import { CustomDezevizPatientShortComponent } from './custom-dezeviz-patient-short-component';
import type { Paciente } from './paciente';
import { PatientCardComponent } from './patient-card-component';

/**
 * `[(patient)]` pairs the `patient` input with the `patientChange` output. In the custom variant,
 * `onAction(opcao)` closes the template with that record, and `change` delivers it wrapped, hence
 * `$event.data`.
 */
@Component({
  selector: 'paciente-examples',
  imports: [
    CustomDezevizPatientCardComponent,
    CustomDezevizPatientShortComponent,
    OptionTmpDirective,
    PatientCardComponent,
  ],
  host: { class: 'ui-stack' },
  template: `
    <patient-card [patient]="paciente()" [patients]="pacientes" (change)="paciente.set($event)" />
    <custom-seguros-patient-card
      [patient]="pacientes[0]"
      [patients]="pacientes"
      (change)="paciente.set($event)"
    />
    <custom-seguros-patient-short [(patient)]="paciente" [patients]="pacientes" dependente />
    <custom-seguros-patient-short [patient]="paciente()" detalhar [exibirBotao]="false" />
    <custom-seguros-patient-short
      type="custom"
      header="Selecione uma proposta"
      [patient]="proposta()"
      (change)="proposta.set($event.data!)"
    >
      <ng-template option-tmp let-onAction="onAction">
        <div class="ui-list">
          @for (opcao of propostas; track opcao.codigo) {
            <button type="button" class="ui-row" (click)="onAction(opcao)">
              <span class="ui-row-text ui-row-title">{{ opcao.pessoa.nome }}</span>
            </button>
          }
        </div>
      </ng-template>
    </custom-seguros-patient-short>
  `,
})
export default class PacienteExamples {
  /**
   * The index completes each card number, so the first ends in 80 and the last in 82. The three
   * states give a success badge, a warning badge and a plain one.
   */
  protected readonly pacientes: Paciente[] = [
    ['MARIA APARECIDA DOS SANTOS ALBUQUERQUE FIGUEIREDO', 'TITULAR', 'ATIVO', '1970-02-03'],
    ['JOÃO DOS SANTOS', 'DEPENDENTE', 'SUSPENSO', '2024-02-03'],
    ['ANA DOS SANTOS', 'DEPENDENTE', 'EXCLUÍDO', '1999-02-03'],
  ].map(([nome, tipo, nomeSituacao, dataNascimento], i) => ({
    pessoa: { nome },
    tipo,
    nomeSituacao,
    dataNascimento,
    nomePlano: 'PLANO NACIONAL APARTAMENTO',
    codigo: `0086500012345678${i}`,
  }));
  protected readonly propostas: Paciente[] = [
    { pessoa: { nome: 'Vestra Prever' }, codigo: '1' },
    { pessoa: { nome: 'Vestra Multi' }, codigo: '2' },
  ];
  /**
   * Reads `pacientes`, so it must stay below that field: initialisers run in order. João, a
   * dependant born in 2024, makes the short line show the note on age.
   */
  protected readonly paciente = signal<Paciente | null>(this.pacientes[1]);
  /**
   * While this is null, the short line shows its `header` text instead of a name.
   */
  protected readonly proposta = signal<Paciente | null>(null);
}
