import { Component, input } from '@angular/core';

import { FuncionalidadeOrigemAvaliacaoApp } from '../../../core/models/funcionalidade-origem-avaliacao-app';
import { IllustrationSymbolPipe } from '../../../core/text/illustration-symbol-pipe';
import { AvaliacaoCardComponent } from '../../../ui/display/cards/avaliacao-card/avaliacao-card-component';
import { ProtocoloComponent } from '../../../ui/display/cards/protocolo/protocolo-component';

/** A request has arrived. */
@Component({
  selector: 'app-sucesso',
  imports: [AvaliacaoCardComponent, IllustrationSymbolPipe, ProtocoloComponent],
  template: `
    <img alt="" [src]="'success' | illustrationSymbol: 'lg'" />
    <h1 tabindex="-1">{{ titulo() }}</h1>
    <p class="ui-muted" role="status">{{ texto() }}</p>
    @for (protocolo of protocolos(); track $index) {
      <protocolo [protocolo]="protocolo" />
    }
    @if (avaliar()) {
      <avaliacao-card [funcionalidade]="reembolso" />
    }
  `,
  styles: `
    img {
      align-self: center;
      width: 12rem;
      max-width: 60%;
    }
    h1,
    p {
      outline: none;
      text-align: center;
    }
    protocolo {
      margin-top: var(--space-3);
    }
  `,
  host: { class: 'ui-section' },
})
export class SucessoComponent {
  readonly titulo = input.required<string>();
  readonly texto = input.required<string>();
  readonly protocolos = input<readonly string[]>([]);
  readonly avaliar = input(false);

  protected readonly reembolso = FuncionalidadeOrigemAvaliacaoApp.reembolso;
}
