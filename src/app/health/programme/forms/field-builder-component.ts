/*
 * Shows one question and reports each change, but keeps no answer itself. The parent stores what
 * responder emits and passes it back through valor, from which the ticked keys and the text are
 * derived.
 */
import { Component, computed, input, output } from '@angular/core';

import { alternar } from '#core/state/alternar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import type { DynamicField, ValorDoCampo } from './campos-dinamicos';

/** A question of a questionnaire, with the field that its type needs. */
@Component({
  selector: 'field-builder',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    CustomTextareaComponent,
    DateScrollPickerInputComponent,
  ],
  templateUrl: './field-builder-component.html',
  styles: `
    fieldset {
      min-width: 0;
      margin: 0;
      padding: 0;
      border: 0;
    }
    legend {
      margin-bottom: var(--space-2);
      padding: 0;
    }
  `,
  host: { class: 'ui-section' },
})
export class FieldBuilderComponent {
  readonly field = input.required<DynamicField>();
  /** Undefined until the member has changed the answer. */
  readonly valor = input<ValorDoCampo>();
  /**
   * Carries the complete new answer and not just the change, so the parent can replace the old
   * one.
   */
  readonly responder = output<ValorDoCampo>();

  protected readonly rotulo = computed(
    () => this.field().label + (this.field().required ? ' *' : ''),
  );
  /**
   * A text or a missing answer counts as nothing ticked, so marcar can start from this list
   * without a check.
   */
  protected readonly marcadas = computed(() => {
    const valor = this.valor();
    return Array.isArray(valor) ? valor : [];
  });
  protected readonly texto = computed(() => {
    const valor = this.valor();
    return typeof valor === 'string' ? valor : '';
  });

  protected escrever(texto: unknown): void {
    // Anything but a string is reported as an empty text, which keeps the output within
    // ValorDoCampo.
    this.responder.emit(typeof texto === 'string' ? texto : '');
  }

  protected marcar(key: number): void {
    // A radio question starts from an empty list so that the earlier choice isn't carried along.
    // With 11 marked, choosing 12 passes an empty list and 12 to alternar, while a checkbox
    // question passes [11] and 12.
    const outras = this.field().type === 'radio' ? [] : this.marcadas();
    this.responder.emit(alternar(outras, key));
  }
}
