/*
 * Shows pickers as directives on other elements: calendar, date and time pickers on
 * `custom-input`, and a generic picker with two columns on a plain row button. Each picker sits on
 * the same element as its form control. The button has no field of its own to show the value, so
 * the template reads it from the directive through `#altura`.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DateScrollPickerDirective } from '#ui/controls/date-scroll-picker/date-scroll-picker-directive';
import { GenericScrollPickerDirective } from '#ui/controls/generic-scroll-picker/generic-scroll-picker-directive';
import { TimeScrollPickerDirective } from '#ui/controls/time-scroll-picker/time-scroll-picker-directive';

@Component({
  selector: 'picker-base-examples',
  imports: [
    CalendarioPickerDirective,
    CustomInputComponent,
    DateScrollPickerDirective,
    GenericScrollPickerDirective,
    ReactiveFormsModule,
    TimeScrollPickerDirective,
  ],
  host: { class: 'ui-stack' },
  template: `
    <custom-input
      label="Início do período"
      placeholder="Escolha o dia"
      selectable
      selectableIClass="fal fa-calendar"
      showClearItemButton
      calendarioPicker
      [config]="{ title: 'Selecionar data inicial', maxValue: hoje }"
      [formControl]="inicio"
    />
    <custom-input
      label="Data de nascimento"
      placeholder="Escolha a data"
      selectable
      selectableIClass="fal fa-calendar"
      dateScrollPicker
      doNotAllowFutureDate
      [formControl]="nascimento"
    />
    <custom-input
      label="Horário"
      selectable
      selectableIClass="fal fa-clock"
      timeScrollPicker
      title="Selecionar horário"
      [showSeconds]="false"
      [formControl]="horario"
    />
    <div class="ui-list">
      <button
        type="button"
        class="ui-row"
        genericScrollPicker
        #altura="genericScrollPicker"
        [config]="medidas"
        [formControl]="metros"
      >
        <span class="ui-row-text ui-row-title">Altura</span>
        <span class="ui-row-value">{{ altura.valor() }} m</span>
      </button>
    </div>
  `,
})
export default class PickerBaseExamples {
  /**
   * Kept in a field so that each check of the template sees the same object; a new `Date` per
   * check would also build a new `config` each time.
   */
  protected readonly hoje = new Date();
  /**
   * The control holds the date as text, not as a `Date`.
   */
  protected readonly inicio = new FormControl('05/03/2024');
  protected readonly nascimento = new FormControl('', Validators.required);
  /**
   * Hour and minute have one digit each, a start value that isn't padded to two digits.
   */
  protected readonly horario = new FormControl('8:5');
  protected readonly metros = new FormControl('1.65');
  /**
   * The parts agree with the start value of `metros`: 1 from the first column, the separator ".",
   * and 65 from the second give "1.65".
   */
  protected readonly medidas = {
    title: 'Altura',
    nomes: ['Metros', 'Centímetros'],
    firstColumn: numeros(1, 2),
    secondColumn: numeros(0, 99),
    initialValueFirstColumn: 1,
    initialValueSecondColumn: 65,
    separador1: '.',
  };

  constructor() {
    // Puts the empty required date into the state of a field that was visited and left, as a new
    // control starts untouched.
    this.nascimento.markAsTouched();
  }
}

/**
 * Both ends are included, hence the + 1: `numeros(1, 2)` has length 2 and gives the values 1 and
 * 2, and `numeros(0, 99)` gives 100 entries. The texts have no leading zeros. If `ate` is below
 * `de`, the list is empty, because `Array.from` treats a negative length as 0.
 */
function numeros(de: number, ate: number) {
  return Array.from({ length: ate - de + 1 }, (_, i) => ({ value: de + i, text: `${de + i}` }));
}
