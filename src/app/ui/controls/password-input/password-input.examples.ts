/*
 * Shows the password field in five states, each with a form control of its own: empty, filled,
 * with an error, disabled, and as a new password with its rules listed.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import {
  password1CaracterEspecialValidator,
  password1MaiusculoValidator,
  password1NumeroValidator,
  passwordMinimo8Validator,
} from '#core/text/senha-validators';
import { PasswordInputComponent } from './password-input-component';

@Component({
  selector: 'password-input-examples',
  imports: [PasswordInputComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <password-input label="Senha" [formControl]="vazia" />
    <password-input label="Senha, preenchida" [formControl]="preenchida" />
    <password-input label="Senha, com erro" [formControl]="errada" />
    <password-input label="Senha, indisponível" [formControl]="desativada" />
    <password-input label="Nova senha" instrucoesSenha [formControl]="nova" [infoError]="regras" />
  `,
})
export default class PasswordInputExamples {
  /**
   * Passing an array as `infoError` also makes the field count as one for a new password, without
   * setting the `nova` input.
   */
  protected readonly regras = [
    'passwordMinimo8Validator',
    'password1MaiusculoValidator',
    'password1NumeroValidator',
    'password1CaracterEspecialValidator',
  ];
  protected readonly vazia = new FormControl('');
  protected readonly preenchida = new FormControl('Vestra!2024');
  protected readonly errada = new FormControl('', Validators.required);
  protected readonly desativada = new FormControl({ value: 'Vestra!2024', disabled: true });
  /**
   * "Vestra" has a capital letter but only six characters, no digit and no special character, for
   * a mix of met and unmet rules.
   */
  protected readonly nova = new FormControl('Vestra', [
    passwordMinimo8Validator(),
    password1MaiusculoValidator(),
    password1NumeroValidator(),
    password1CaracterEspecialValidator(),
  ]);

  constructor() {
    // The empty text already fails `required`; this adds the state of a field that was visited and
    // left empty.
    this.errada.markAsTouched();
  }
}
