/*
 * Shows the field in four states: empty, with an error from the page, as a password, and disabled.
 * The first three are bound to form controls, the last to a plain `value`.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { CustomInputDezevizComponent } from './custom-input-dezeviz-component';

@Component({
  selector: 'custom-input-dezeviz-examples',
  imports: [CustomInputDezevizComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <custom-input-dezeviz label="Informe seu CPF" type="cpf" mask="cpf" [formControl]="vazio" />
    <custom-input-dezeviz
      label="Valor"
      mask="currency"
      inputmode="numeric"
      inputError
      msgInputError="O valor é maior do que o saldo disponível"
      [formControl]="valor"
    />
    <custom-input-dezeviz label="Senha" type="password" isPassword [formControl]="senha" />
    <custom-input-dezeviz label="Cartão, indisponível" disabled value="4111-1111-1111-1111" />
  `,
})
export default class CustomInputDezevizExamples {
  protected readonly vazio = new FormControl('');
  /**
   * Nothing checks this amount: the error comes from the fixed `inputError` in the template.
   */
  protected readonly valor = new FormControl('48.310,52');
  /**
   * Must not be empty, or the eye icon would not appear.
   */
  protected readonly senha = new FormControl('Vestra!2024');
}
