import { Component } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';
import { BotoesSimNaoComponent } from '../resposta-sim-nao/botoes-sim-nao-component';
import { RespostaSimNao } from '../resposta-sim-nao/resposta-sim-nao';

/** A purpose for which the insurer may use the member's data. The description is HTML. */
@Component({
  selector: 'input-finalidade-tratamento',
  imports: [BotoesSimNaoComponent, SafePipe],
  template: `
    <div [id]="nome">
      <span class="ui-row-title">{{ titulo() }}</span>
      <div class="descricao ui-row-note" [innerHTML]="descricao() | safe: 'html'"></div>
    </div>
    <botoes-sim-nao [resposta]="this" />
  `,
  styles: `
    :host {
      flex-direction: column;
      align-items: stretch;
    }

    .descricao {
      white-space: pre-line;
    }

    botoes-sim-nao {
      align-self: flex-end;
    }
  `,
  host: { class: 'ui-row' },
})
export class InputFinalidadeTratamentoComponent extends RespostaSimNao {}
