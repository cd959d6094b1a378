import { Component, input } from '@angular/core';

import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FaceDoCartaoComponent } from './face-do-cartao/face-do-cartao-component';

/**
 * Stands in for a card that is still loading. It already shows the card's number, in its usual place, because a
 * reception desk asks for that first.
 */
@Component({
  selector: 'app-cartao-a-caminho',
  imports: [CarregandoComponent, FaceDoCartaoComponent, NumeroCartaoPipe],
  template: `
    <app-face-do-cartao [emblema]="emblema()">
      <div topo class="espera" [class.desenhado]="produto() !== 'singular'">
        <h2>{{ titulo() }}</h2>
        <i aria-hidden="true"></i>
        <i aria-hidden="true" class="nome"></i>
        <span class="ui-member-number">{{ numero() | numerocartao: produto() }}</span>
      </div>
      <app-carregando forma="campos" [quantidade]="3" />
    </app-face-do-cartao>
  `,
  styleUrl: './face-do-cartao/conteudo-da-face.scss',
  styles: `
    /* As high as a drawn card, which keeps its shape at any width. */
    .espera {
      display: flex;
      flex-direction: column;
      min-width: 0;
      aspect-ratio: 288 / 147;
      container-type: inline-size;
    }

    .ui-member-number {
      margin-bottom: -4px;
    }

    /* Drawn letters grow with the card, not with the others. */
    .desenhado > .ui-member-number {
      font-size: 7.8cqi;
    }

    h2 {
      font: var(--type-title);
    }

    i {
      width: 35%;
      height: 12px;
      margin-block: 6px;
      border-radius: var(--radius-round);
      background: currentcolor;
      opacity: 0.25;
    }

    .nome {
      width: 50%;
      margin-top: auto;
    }
  `,
})
export class CartaoACaminhoComponent {
  readonly titulo = input.required<string>();
  readonly emblema = input.required<string>();
  readonly numero = input.required<string>();
  /** The product by whose rules the number is shown in groups. */
  readonly produto = input.required<string>();
}
