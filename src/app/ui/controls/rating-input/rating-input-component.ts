/*
 * Draws rating options as a group of stars and acts as a form field through its base class. A
 * choice goes first to the form value and then out through `click`.
 */
import { Component, computed, input, output } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { conterEventos } from '#ui/controls/campo/conter-eventos';
import { ControleBase } from '#ui/controls/campo/controle-base';

/** A row of stars, filled up to the chosen one. */
@Component({
  selector: 'rating-input',
  templateUrl: './rating-input-component.html',
  styleUrl: './rating-input-component.scss',
  host: { role: 'radiogroup' },
})
export class RatingInputComponent extends ControleBase<number> {
  readonly ratingOptions = input<readonly number[]>([1, 2, 3, 4, 5]);
  readonly click = output<number>();

  protected readonly nome = idUnico('estrelas');
  /**
   * No value counts as 0, so no star is filled.
   */
  protected readonly escolhida = computed(() => Number(this.valor() ?? 0));

  constructor() {
    super();
    // Keeps native clicks from reaching the page's `(click)` along with the number from the
    // output.
    conterEventos('click');
  }

  protected escolher(opcao: number): void {
    this.mudar(opcao);
    this.click.emit(opcao);
  }
}
