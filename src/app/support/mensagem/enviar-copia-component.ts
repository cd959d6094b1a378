/*
 * Shows a checkbox bound directly to a control of the parent's form, so no output is needed to
 * report a tick. The label names the address, or a general text while there is none.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

/** The checkbox by which the sender gets a copy of the message. */
@Component({
  selector: 'app-enviar-copia',
  imports: [ReactiveFormsModule],
  template: `
    <label class="ui-row">
      <input type="checkbox" class="ui-mark" [formControl]="control()" />
      <span class="ui-row-text"
        >Enviar uma cópia para <strong>{{ email() || 'o meu e-mail' }}</strong></span
      >
    </label>
  `,
  host: { class: 'ui-list' },
})
export class EnviarCopiaComponent {
  readonly control = input.required<FormControl<boolean>>();
  readonly email = input<string>();
}
