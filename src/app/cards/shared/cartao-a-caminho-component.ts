import { Component, input } from '@angular/core';

import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FaceDoCartaoComponent } from './face-do-cartao/face-do-cartao-component';

/** A card that is still on its way. Its number, which a desk asks for first, is known already. */
@Component({
  selector: 'app-cartao-a-caminho',
  imports: [CarregandoComponent, FaceDoCartaoComponent, NumeroCartaoPipe],
  template: `
    <app-face-do-cartao [emblema]="emblema()">
      <h2 topo class="ui-member-head">{{ titulo() }}</h2>
      <span topo class="ui-member-number">{{ numero() | numerocartao: produto() }}</span>
      <app-carregando forma="campos" [quantidade]="3" />
    </app-face-do-cartao>
  `,
  styleUrl: './face-do-cartao/conteudo-da-face.scss',
})
export class CartaoACaminhoComponent {
  readonly titulo = input.required<string>();
  readonly emblema = input.required<string>();
  readonly numero = input.required<string>();
  /** Tells how the number is grouped. */
  readonly produto = input.required<string>();
}
