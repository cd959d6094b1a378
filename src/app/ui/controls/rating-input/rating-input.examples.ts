/*
 * Shows the rating in three states: without a value, with three stars chosen, and disabled with
 * four, all without a form.
 */
import { Component } from '@angular/core';

import { RatingInputComponent } from './rating-input-component';

@Component({
  selector: 'rating-input-examples',
  imports: [RatingInputComponent],
  host: { class: 'ui-stack' },
  template: `
    <rating-input aria-label="Atendimento" />
    <rating-input aria-label="Pontualidade" [value]="3" />
    <rating-input aria-label="Limpeza, já avaliada" disabled [value]="4" />
  `,
})
export default class RatingInputExamples {}
