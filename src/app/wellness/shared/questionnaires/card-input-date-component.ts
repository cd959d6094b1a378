/*
 * Translates between the text that is stored as the answer and the `Dayjs` that the date field
 * works with: `dia` parses it on the way in, `escolher` formats it on the way out.
 */
import { Component, computed, input } from '@angular/core';

import { type Dayjs, lerData } from '#core/text/dayjs';
import { ControleBase } from '#ui/controls/campo/controle-base';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import type { ItemPergunta } from './pergunta-questionario';

/** Asks for a day. The answer is a text such as "2026-03-05". */
@Component({
  selector: 'zad-iziro-card-input-date',
  imports: [DatetimeInputComponent],
  template: `
    <datetime-input [label]="item().pergunta" [value]="dia()" (valueChange)="escolher($event)" />
  `,
  styleUrl: './cartao-de-resposta.scss',
})
export class CardInputDateComponent extends ControleBase<string> {
  readonly item = input.required<ItemPergunta>();

  /**
   * An empty answer becomes null and is not parsed.
   */
  protected readonly dia = computed(() => (this.valor() ? lerData(this.valor()) : null));

  /**
   * A cleared day is stored as an empty text, which `dia` reads back as null.
   */
  protected escolher(dia: Dayjs | null): void {
    this.mudar(dia?.format('YYYY-MM-DD') ?? '');
  }
}
