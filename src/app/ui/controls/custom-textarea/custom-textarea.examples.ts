/*
 * Shows the textarea empty with a limit of 350, with an invalid text, and disabled through its
 * control.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { CustomTextareaComponent } from './custom-textarea-component';

@Component({
  selector: 'custom-textarea-examples',
  imports: [CustomTextareaComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <custom-textarea
      label="Comentários"
      placeholder="Conte o que aconteceu"
      [maxLength]="350"
      [formControl]="vazio"
    />
    <custom-textarea label="Motivo" [rows]="3" [formControl]="curto" />
    <custom-textarea label="Motivo, indisponível" [rows]="3" [formControl]="desativado" />
  `,
})
export default class CustomTextareaExamples {
  protected readonly vazio = new FormControl('');
  /**
   * "Dor" has 3 characters where 25 are required, so the control is invalid from the start.
   */
  protected readonly curto = new FormControl('Dor', Validators.minLength(25));
  protected readonly desativado = new FormControl({ value: 'Já enviado', disabled: true });

  constructor() {
    // Puts the short text in the state of a field that was already visited, without anyone having
    // to leave it first.
    this.curto.markAsTouched();
  }
}
