import { Component, input } from '@angular/core';

import { IllustrationSymbolPipe } from '../../core/text/illustration-symbol-pipe';
import { ProtocoloComponent } from '../../ui/display/cards/protocolo/protocolo-component';

/** How a change has ended well: a picture, a sentence, and its protocol where there is one. */
@Component({
  selector: 'app-conclusao',
  imports: [IllustrationSymbolPipe, ProtocoloComponent],
  template: `
    <img alt="" width="208" height="153" [src]="imagem() ?? ('success' | illustrationSymbol)" />
    <h1 tabindex="-1">{{ titulo() }}</h1>
    <p class="ui-muted">{{ texto() }}</p>
    <ng-content />
    @if (protocolo()) {
      <protocolo [protocolo]="protocolo()" [tipoPadrao]="2" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      margin-block: auto;
      text-align: center;
      text-wrap: balance;
    }
    img {
      align-self: center;
      height: auto;
    }
    protocolo {
      margin-top: var(--space-3);
    }
  `,
})
export class ConclusaoComponent {
  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  readonly protocolo = input<string>();
  readonly imagem = input<string>();
}
