/*
 * Shows the code field empty, filled in and with an error, each bound to its own form control.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { CampoCodigoComponent } from './campo-codigo-component';

@Component({
  selector: 'campo-codigo-examples',
  imports: [CampoCodigoComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <campo-codigo label="Código de verificação" [formControl]="vazio" />
    <campo-codigo label="Código de verificação, preenchido" [formControl]="preenchido" />
    <campo-codigo label="Código de verificação, com erro" [formControl]="errado" />
  `,
})
export default class CampoCodigoExamples {
  protected readonly vazio = new FormControl('');
  protected readonly preenchido = new FormControl('123456');
  protected readonly errado = new FormControl('', Validators.required);

  constructor() {
    // An empty value already breaks `required`; touching the control sets it apart from the first
    // example, which is empty too but valid.
    this.errado.markAsTouched();
  }
}
