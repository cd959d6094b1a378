/*
 * Shows the wheel-based date field in four states: year only, clearable with a value, required but
 * empty, and disabled. Each field is bound to a form control of its own, whose value and status
 * set its state.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { DateScrollPickerInputComponent } from './date-scroll-picker-input-component';

@Component({
  selector: 'date-scroll-picker-input-examples',
  imports: [DateScrollPickerInputComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <date-scroll-picker-input
      label="Selecione o ano base"
      tipoIcone="select"
      [showDay]="false"
      [showMonth]="false"
      [formControl]="ano"
    />
    <date-scroll-picker-input label="Data do exame" allow-clear boldValue [formControl]="data" />
    <date-scroll-picker-input label="Data da alta" [formControl]="falta" />
    <date-scroll-picker-input label="Data da internação, fixa" [formControl]="desativada" />
  `,
})
export default class DateScrollPickerInputExamples {
  protected readonly ano = new FormControl('');
  protected readonly data = new FormControl('05/03/2024');
  protected readonly falta = new FormControl('', Validators.required);
  protected readonly desativada = new FormControl({ value: '10/12/2023', disabled: true });

  /**
   * The empty string already fails `Validators.required`, but a new control is untouched. Marking
   * it here puts it in the state of a field that was visited and left empty.
   */
  constructor() {
    this.falta.markAsTouched();
  }
}
