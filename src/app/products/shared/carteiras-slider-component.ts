/*
 * Draws a list of cards handed in by the parent and runs a card's own function when its button is
 * tapped. The component holds nothing but its inputs: the texts around the data are shared by all
 * cards, while the data and the action come with each card.
 */
import { LowerCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';

import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';

export interface CartaoDoSlider {
  /**
   * Shown in lower case with capitalised initials: "MARIA DOS SANTOS" reads "Maria Dos Santos".
   */
  nome: string;
  produto: string;
  /**
   * Also the key by which the list tracks its cards, so it has to be unique within one list.
   */
  numero: string;
  provedor: string;
  /**
   * Without it the button is still drawn, but a tap does nothing. What it returns is ignored.
   */
  fn?: () => unknown;
}

/** Member cards side by side, in the colours of the page's line, each with one action. */
@Component({
  selector: 'app-carteiras-slider',
  imports: [LowerCasePipe, NumeroCartaoPipe],
  template: `
    @for (cartao of cartoes(); track cartao.numero) {
      <article class="ui-member">
        <div>
          <h3 class="ui-member-name">{{ cartao.nome | lowercase }}</h3>
          <span class="ui-member-plan">{{ cartao.produto }}</span>
        </div>
        <div>
          <span class="ui-small">{{ labelncartao() }}</span>
          <span class="ui-member-number">{{ cartao.numero | numerocartao }}</span>
          <span class="ui-member-plan">{{ labelprovedor() }}: {{ cartao.provedor }}</span>
        </div>
        <button type="button" class="ui-member-button" (click)="cartao.fn?.()">
          {{ labelbutton() }}<i class="fal fa-chevron-right" aria-hidden="true"></i>
        </button>
      </article>
    }
  `,
  styles: `
    h3 {
      text-transform: capitalize;
    }
  `,
  host: { class: 'ui-scroller ui-cards' },
})
export class CarteirasSliderComponent {
  readonly cartoes = input.required<readonly CartaoDoSlider[]>();
  readonly labelncartao = input('Nº Cartão');
  readonly labelprovedor = input('Unidade');
  readonly labelbutton = input('Ver cobertura');
}
