/*
 * Draws the card for a slider question: the question with its icon on top, the range input below,
 * and a label for each option. Moving the slider passes the number to `mudar` and then sets
 * `modificado`. Without a value the thumb rests in the middle, at 50 or 0.5, but that position is
 * only shown and not reported as an answer.
 */
import { Component, booleanAttribute, input, signal } from '@angular/core';

import { ControleBase } from '#ui/controls/campo/controle-base';
import type { ItemPergunta } from './pergunta-questionario';
import { WrapperIconeComponent } from './wrapper-icone-component';

/** A slider from 0 to 100, or with `stepRange` from 0 to 1 in quarters. */
@Component({
  selector: 'zad-iziro-card-input-range',
  imports: [WrapperIconeComponent],
  template: `
    @let maximo = stepRange() ? 1 : 100;
    <zad-iziro-wrapper-icone [icone]="item().icone">{{ item().pergunta }}</zad-iziro-wrapper-icone>
    <input
      #campo
      type="range"
      [attr.aria-label]="item().pergunta"
      [max]="maximo"
      [step]="stepRange() ? 0.25 : 1"
      [value]="valor() ?? maximo / 2"
      (input)="mudar(campo.valueAsNumber); modificado.set(true)"
    />
    <div class="rotulos">
      @for (opcao of item().opcoes; track $index) {
        <span>{{ opcao.label }}</span>
      }
    </div>
  `,
  styleUrl: './cartao-de-resposta.scss',
  host: { class: 'deslizante', '[class.modificado]': 'exibirBorda() && modificado()' },
})
export class CardInputRangeComponent extends ControleBase<number> {
  readonly item = input.required<ItemPergunta>();
  readonly exibirBorda = input(false, { transform: booleanAttribute });
  /**
   * Changes both the maximum and the step: 0 to 100 by 1, or 0 to 1 by 0.25.
   */
  readonly stepRange = input(false, { transform: booleanAttribute });

  /**
   * Set by the slider's input event only, so a value that comes from outside leaves the card
   * unmarked.
   */
  protected readonly modificado = signal(false);
}
