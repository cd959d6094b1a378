/*
 * Chooses one of five answer cards by `tipoInput` and hands the item and its control on to it
 * unchanged. No state is kept here. The switch has no default branch, so any other type renders
 * nothing. The slider card is used without `stepRange` and so works from 0 to 100; this fits
 * `valorInicial`, which starts at 50, and `valorParaEnvio`, which turns 70 into "0,7".
 */
import { Component, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { CardInputDateComponent } from './card-input-date-component';
import { CardInputPickerComponent } from './card-input-picker-component';
import { CardInputRadioComponent } from './card-input-radio-component';
import { CardInputRangeComponent } from './card-input-range-component';
import { CardInputTextoComponent } from './card-input-texto-component';
import type { ItemPergunta } from './pergunta-questionario';

/** Shows the card for an item's `tipoInput`, bound to the form control that holds the answer. */
@Component({
  selector: 'zad-iziro-item-pergunta',
  imports: [
    CardInputDateComponent,
    CardInputPickerComponent,
    CardInputRadioComponent,
    CardInputRangeComponent,
    CardInputTextoComponent,
  ],
  template: `
    @switch (item().tipoInput) {
      @case ('text') {
        <zad-iziro-card-input-texto [item]="item()" [control]="control()" />
      }
      @case ('range') {
        <zad-iziro-card-input-range exibirBorda [item]="item()" [control]="control()" />
      }
      @case ('option') {
        <zad-iziro-card-input-radio [item]="item()" [control]="control()" />
      }
      @case ('date') {
        <zad-iziro-card-input-date [item]="item()" [control]="control()" />
      }
      @case ('picker') {
        <zad-iziro-card-input-picker [item]="item()" [control]="control()" />
      }
    }
  `,
  styles: ':host { display: block; }',
})
export class ItemPerguntaComponent {
  readonly item = input.required<ItemPergunta>();
  /**
   * Optional: without a control the chosen card still renders, and its input simply receives
   * undefined.
   */
  readonly control = input<AbstractControl | null>();
}
