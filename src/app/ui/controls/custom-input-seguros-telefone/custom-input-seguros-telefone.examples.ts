/*
 * Shows the phone field empty, filled, with an error forced by the page, and disabled. Each state
 * has its own form control, and the values leave out the country code, as the field expects.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { CustomInputDezevizTelefoneComponent } from './custom-input-dezeviz-telefone-component';

@Component({
  selector: 'custom-input-seguros-telefone-examples',
  imports: [CustomInputDezevizTelefoneComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <custom-input-seguros-telefone label="Celular" [formControl]="vazio" />
    <custom-input-seguros-telefone label="Celular" [formControl]="preenchido" />
    <custom-input-seguros-telefone
      label="Celular"
      forceError
      msgInputError="Este não é o número do seu cadastro"
      [formControl]="errado"
    />
    <custom-input-seguros-telefone label="Celular, indisponível" [formControl]="desativado" />
  `,
})
export default class CustomInputSegurosTelefoneExamples {
  protected readonly vazio = new FormControl('');
  protected readonly preenchido = new FormControl('11987654321');
  /**
   * This number has the 11 digits that +55 requires, so the error comes from `forceError` alone,
   * with the page's message in place of "Telefone inválido".
   */
  protected readonly errado = new FormControl('(11) 98765-4321');
  protected readonly desativado = new FormControl({ value: '(11) 98765-4321', disabled: true });
}
