/*
 * Lists the insurer's purposes, each with a yes or no control taken from the parent's form, and
 * one shared error message below. Purposes and controls are matched by `id`, so the form must hold
 * a control for each purpose before the list is rendered. A title is compared only with the one
 * just before it: Ofertas, Ofertas, Saúde shows Ofertas, nothing, Saúde, so purposes that share a
 * title have to stand together.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import type { FinalidadeTratamento } from '#core/models/termo-consentimento';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { FaltaResponderComponent } from '../falta-responder/falta-responder-component';
import { InputFinalidadeTratamentoComponent } from '../input-finalidade-tratamento/input-finalidade-tratamento-component';
import type { FormularioDoTermo } from '../respostas-do-termo';

/** The purposes that the insurer asks about. A title that several purposes share is shown once. */
@Component({
  selector: 'lista-de-finalidades',
  imports: [FaltaResponderComponent, InputFinalidadeTratamentoComponent, ReactiveFormsModule],
  template: `
    <div class="ui-list">
      @for (finalidade of finalidades(); track finalidade.id; let i = $index) {
        <input-finalidade-tratamento
          [titulo]="finalidade.titulo === finalidades()[i - 1]?.titulo ? null : finalidade.titulo"
          [descricao]="finalidade.texto"
          [formControl]="form().controls[finalidade.id ?? '']"
          [attr.formControlName]="finalidade.id"
        />
      }
    </div>
    <falta-responder [falta]="enviado() && falta()">
      Escolha “Não” ou “Sim” em cada opção.
    </falta-responder>
  `,
  styles: ':host { display: block }',
})
export class ListaDeFinalidadesComponent {
  readonly finalidades = input.required<readonly FinalidadeTratamento[]>();
  readonly form = input.required<FormularioDoTermo>();
  /** The member has tried to send the form: mark the questions that still have to be answered. */
  readonly enviado = input(false, { transform: booleanAttribute });

  /**
   * One unanswered purpose is enough, and an empty list gives false. The template also requires
   * `enviado`, so the message stays hidden until the first attempt to send.
   */
  protected readonly falta = computed(() =>
    this.finalidades().some(({ id }) => acompanhar(this.form().controls[id ?? '']).invalid),
  );
}
