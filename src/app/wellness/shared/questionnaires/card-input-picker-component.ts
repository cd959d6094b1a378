/*
 * Shows the chosen amount in a row that opens a scroll picker. `config` builds the picker's rows
 * from the item, and the picked value goes to `mudar`. An empty answer is displayed as 0, but that
 * 0 is not stored.
 */
import { Component, computed, input, output } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import {
  type GenericScrollPickerConfig,
  GenericScrollPickerDirective,
} from '#ui/controls/generic-scroll-picker/generic-scroll-picker-directive';
import type { ItemPergunta } from './pergunta-questionario';
import { WrapperIconeComponent } from './wrapper-icone-component';

/** How many cups of coffee, or doses of alcohol, which come in halves too. */
@Component({
  selector: 'zad-iziro-card-input-picker',
  imports: [GenericScrollPickerDirective, WrapperIconeComponent],
  template: `
    <div class="ui-list">
      <button
        type="button"
        class="ui-row"
        genericScrollPicker
        [config]="config()"
        (click)="onChangeValue.emit()"
        (valueChange)="mudar($event)"
      >
        <zad-iziro-wrapper-icone [icone]="item().icone">{{
          item().pergunta
        }}</zad-iziro-wrapper-icone>
        <span class="ui-row-value">{{ (valor() || '0').replace('.', ',') }}</span>
        <i class="fal fa-chevron-down" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class CardInputPickerComponent extends ControleBase<string> {
  readonly item = input.required<ItemPergunta>();
  /**
   * Emitted by a click on the row, before an amount is picked, and carries no value.
   */
  readonly onChangeValue = output();

  /**
   * Every `codigo` other than 'bebidaAlcoolica' gets the coffee title and whole steps.
   */
  protected readonly config = computed<GenericScrollPickerConfig>(() => {
    const { codigo, minimo, maximo } = this.item();
    const [title, length, passo] =
      codigo === 'bebidaAlcoolica'
        ? ['Quantidade de álcool', 2 * maximo + 5, 0.5]
        : ['Quantidade de café', maximo + 1, 1];
    // `length` is the number of rows, counted from `minimo`. Coffee from 0 to 10 has 11 rows, 0 to
    // 10; alcohol from 0 starts 0, 0.5, 1. The comma is only in `text`: the value of "0,5" stays
    // the number 0.5.
    const firstColumn = Array.from({ length }, (_, i) => minimo + i * passo).map((value) => ({
      value,
      text: String(value).replace('.', ','),
    }));
    return { title, firstColumn, useSecondColumnInValue: false, useThirdColumnInValue: false };
  });
}
