/*
 * Shows the picker in three states, each bound to its own form control: a plain number wheel, an
 * endless wheel of weekdays and a disabled one. The two lists of options are built once and the
 * number list serves two of the pickers.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { SingleScrollPickerComponent } from './single-scroll-picker-component';

/**
 * Uses each text as its own value, so a control holds the word itself, as `dia` does with
 * "terça-feira".
 */
const lista = (textos: string[]) => textos.map((text) => ({ value: text, text }));

@Component({
  selector: 'single-scroll-picker-examples',
  imports: [ReactiveFormsModule, SingleScrollPickerComponent],
  template: `
    <single-scroll-picker label="Peso" [source]="pesos" [formControl]="peso" />
    <single-scroll-picker
      label="Dia da semana"
      type="infinite"
      [size]="2"
      [source]="dias"
      [formControl]="dia"
    />
    <single-scroll-picker label="Copos, indisponível" [source]="pesos" [formControl]="copos" />
  `,
})
export default class SingleScrollPickerExamples {
  /**
   * 301 options, because the range includes both 0 and 300.
   */
  protected readonly pesos = Array.from({ length: 301 }, (_, i) => ({ value: i, text: `${i}` }));
  protected readonly dias = lista([
    'domingo',
    'segunda-feira',
    'terça-feira',
    'quarta-feira',
    'quinta-feira',
    'sexta-feira',
    'sábado',
  ]);
  protected readonly peso = new FormControl(72);
  protected readonly dia = new FormControl('terça-feira');
  protected readonly copos = new FormControl({ value: 3, disabled: true });
}
