/*
 * Shows the full round trip of a choice: `change` writes to `escolhida`, which feeds `patient`
 * again. The second card is tied to a fixed person and ignores its `change`, so a choice there
 * alters nothing.
 */
import { Component, signal } from '@angular/core';

import {
  CustomDezevizPatientCardComponent,
  type PacienteSegurado,
} from './custom-dezeviz-patient-card-component';

/**
 * The index ends each `codigo`, which keeps the numbers distinct. The last status has a broken
 * letter on purpose, for the badge to mend.
 */
const pessoas: PacienteSegurado[] = [
  ['MARINA SOUZA', 'TITULAR', 'ATIVO'],
  ['MARIA APARECIDA DOS SANTOS ALBUQUERQUE FIGUEIREDO', 'DEPENDENTE', 'Suspenso'],
  ['JOÃO SOUZA', 'DEPENDENTE', 'Exclu¿do'],
].map(([nome, tipo, nomeSituacao], i) => ({
  pessoa: { nome },
  tipo,
  nomeSituacao,
  nomePlano: 'NACIONAL APARTAMENTO',
  codigo: `0865000123456789${i}`,
}));

@Component({
  selector: 'custom-dezeviz-patient-card-examples',
  imports: [CustomDezevizPatientCardComponent],
  host: { class: 'ui-stack' },
  template: `
    <custom-seguros-patient-card
      [patient]="escolhida()"
      [patients]="pessoas"
      (change)="escolhida.set($event)"
    />
    <custom-seguros-patient-card isDezevizVestra [patient]="pessoas[1]" [patients]="pessoas" />
  `,
})
export default class CustomDezevizPatientCardExamples {
  protected readonly pessoas = pessoas;
  protected readonly escolhida = signal(pessoas[0]);
}
