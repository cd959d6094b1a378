/*
 * Shows the filter for invoices as three independent checkboxes and one choice of period. It keeps
 * no copy of the filter: the template reads the `filtro` model, and each change writes a new
 * object to it, which reaches the parent through the two-way binding.
 */
import { Component, model } from '@angular/core';

import type { FiltroDeFaturas } from '../situacao-da-fatura';

/** Narrows a contract's invoices by state and time. */
@Component({
  selector: 'app-filtro-de-faturas',
  template: `
    <fieldset>
      <legend class="ui-field-label">Ver faturas:</legend>
      @for (caixa of caixas; track caixa.campo) {
        <label>
          <input
            type="checkbox"
            class="ui-mark"
            [checked]="filtro()[caixa.campo]"
            (change)="inverter(caixa.campo)"
          />
          {{ caixa.nome }}
        </label>
      }
    </fieldset>
    <fieldset>
      <legend class="ui-field-label">Ver faturas dos últimos:</legend>
      @for (periodo of periodos; track periodo.meses) {
        <label>
          <input
            type="radio"
            class="ui-mark"
            name="meses"
            [checked]="filtro().meses === periodo.meses"
            (change)="escolher(periodo.meses)"
          />
          {{ periodo.nome }}
        </label>
      }
    </fieldset>
  `,
  styles: `
    label {
      display: inline-flex;
      align-items: center;
      gap: var(--space-2);
      min-width: 50%;
      min-height: var(--touch);
    }
  `,
  host: { class: 'ui-card' },
})
export class FiltroDeFaturasComponent {
  readonly filtro = model.required<FiltroDeFaturas>();

  /**
   * `as const` keeps each `campo` a literal type, so that it can index the filter and be passed to
   * `inverter`.
   */
  protected readonly caixas = [
    { campo: 'aVencer', nome: 'A vencer' },
    { campo: 'emAtraso', nome: 'Em atraso' },
    { campo: 'pago', nome: 'Pago' },
  ] as const;

  /**
   * A radio button is checked if its `meses` equals the filter's. With a value that isn't in this
   * list, none is checked.
   */
  protected readonly periodos = [
    { meses: 1, nome: '30 dias' },
    { meses: 3, nome: '3 meses' },
    { meses: 6, nome: '6 meses' },
    { meses: 12, nome: '12 meses' },
  ];

  protected inverter(campo: 'aVencer' | 'emAtraso' | 'pago'): void {
    // The copy matters: a signal that gets the same object back reports no change, and the object
    // may be the shared initial filter.
    this.filtro.update((filtro) => ({ ...filtro, [campo]: !filtro[campo] }));
  }

  protected escolher(meses: number): void {
    this.filtro.update((filtro) => ({ ...filtro, meses }));
  }
}
