/*
 * Shows a person and lets the user swap them: the button hands the row template to `trocar`, which
 * waits for the inherited `escolher` and emits the result. The card doesn't change its own
 * `patient`, so the parent must bind the emitted person back. Without a patient, just the
 * unrendered row template remains.
 */
import { Component, type TemplateRef, output } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { EscolhaDePaciente } from './escolha-de-paciente';
import { OpcaoPacienteComponent } from './opcao-paciente-component';
import { type Paciente, cartaoDe } from './paciente';

/** The chosen patient, with a button to choose another one. */
@Component({
  selector: 'patient-card',
  imports: [OpcaoPacienteComponent, TitleCasePipe],
  template: `
    @if (patient(); as paciente) {
      <div class="ui-select">
        <span class="ui-avatar"><i class="fal fa-user" aria-hidden="true"></i></span>
        <span>
          <strong>{{ paciente.pessoa.nome | titlecase }}</strong>
          <small>{{ paciente.nomePlano | titlecase }}</small>
          <small class="ui-number">{{ cartaoDe(paciente) }}</small>
        </span>
        <button type="button" class="ui-link" aria-haspopup="dialog" (click)="trocar(opcao)">
          Trocar
        </button>
      </div>
    }
    <ng-template #opcao let-paciente><app-opcao-paciente [paciente]="paciente" /></ng-template>
  `,
  styleUrl: './patient-card-component.scss',
})
export class PatientCardComponent<T extends Paciente = Paciente> extends EscolhaDePaciente<T> {
  readonly change = output<T>();

  /**
   * Subclass templates use this field and `trocar` too, so renaming either breaks them.
   */
  protected readonly cartaoDe = cartaoDe;

  protected async trocar(modelo: TemplateRef<ContextoDaOpcao>): Promise<void> {
    const paciente = await this.escolher(modelo);
    // A list closed without a choice gives undefined and emits nothing, so listeners can store the
    // event without a null check.
    if (paciente) this.change.emit(paciente);
  }
}
