import { Component, booleanAttribute, computed, input, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import type { Consentimento } from '#core/models/termo-consentimento';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { FaltaResponderComponent } from '../falta-responder/falta-responder-component';
import { InputConsentimentoBrantisComponent } from '../input-consentimento-brantis/input-consentimento-brantis-component';
import type { FormularioDoTermo } from '../respostas-do-termo';

/** The consents of a cooperative's term, to be answered one by one or all at once. */
@Component({
  selector: 'lista-de-consentimentos',
  imports: [FaltaResponderComponent, InputConsentimentoBrantisComponent, ReactiveFormsModule],
  templateUrl: './lista-de-consentimentos-component.html',
  styles: `
    :host {
      display: block;
    }

    .todos {
      margin-bottom: var(--space-3);
      border-radius: var(--radius-card);
    }
  `,
})
export class ListaDeConsentimentosComponent {
  readonly consentimentos = input.required<readonly Consentimento[]>();
  readonly form = input.required<FormularioDoTermo>();
  /** The member has tried to send the form: mark the questions that still have to be answered. */
  readonly enviado = input(false, { transform: booleanAttribute });

  private readonly respostas = computed(() =>
    this.consentimentos().map((um) => acompanhar(this.controle(um)).value),
  );
  protected readonly todosComSelecao = computed(() => !this.respostas().includes(null));
  protected readonly simEmTodosOsConsentimos = computed(() => this.respostas().every(Boolean));
  /** The member has ticked "yes to all". The box then shows a tick as long as all answers are yes. */
  protected readonly marcarSimParaTodos = signal(false);

  protected controle({ idConsentimento }: Consentimento) {
    return this.form().controls[idConsentimento];
  }

  protected marcarTodos(): void {
    this.marcarSimParaTodos.set(true);
    if (this.simEmTodosOsConsentimos()) return;
    for (const um of this.consentimentos()) this.controle(um).setValue(true);
  }
}
