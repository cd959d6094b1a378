/*
 * Shows an error below a touched field, a hint below an untouched one and a list of password rules
 * with marks. The validators return fixed errors whatever the value, so typing would not change
 * these states.
 */
import { Component } from '@angular/core';
import { FormControl } from '@angular/forms';

import { ErrorMsgComponent } from './error-msg-component';

@Component({
  selector: 'error-msg-examples',
  imports: [ErrorMsgComponent],
  host: { class: 'ui-stack' },
  template: `
    <error-msg label="Senha" [control]="curta" />
    <error-msg label="E-mail" infoError="email" [control]="email" />
    <error-msg label="Senha" instrucoesSenha [control]="senha" [infoError]="regras" />
  `,
})
export default class ErrorMsgExamples {
  /**
   * `senha` reports the first and third rule as errors, so the second one shows as met.
   */
  protected readonly regras = [
    'passwordMinimo8Validator',
    'password1MaiusculoValidator',
    'password1NumeroValidator',
  ];
  protected readonly curta = new FormControl('abc', () => ({ minlength: { requiredLength: 8 } }));
  protected readonly email = new FormControl('ana@', () => ({ email: true }));
  protected readonly senha = new FormControl('Segredo', () => ({
    passwordMinimo8Validator: true,
    password1NumeroValidator: true,
  }));

  constructor() {
    // An error stays hidden until its control is touched. The hint and the list of rules appear
    // without that.
    this.curta.markAsTouched();
  }
}
