import { Component } from '@angular/core';

import { BotoesSimNaoComponent } from '../resposta-sim-nao/botoes-sim-nao-component';
import { RespostaSimNao } from '../resposta-sim-nao/resposta-sim-nao';

/** One consent of a cooperative's term. */
@Component({
  selector: 'input-consentimento-brantis',
  imports: [BotoesSimNaoComponent],
  template: `
    <div class="ui-row-text" [id]="nome">
      <span class="ui-row-title">{{ titulo() }}</span>
      <span class="ui-row-note">{{ descricao() }}</span>
    </div>
    <botoes-sim-nao [resposta]="this" />
  `,
  styles: `
    :host {
      flex-wrap: wrap;
      justify-content: flex-end;
    }

    .ui-row-text {
      flex-basis: 13rem;
    }
  `,
  host: { class: 'ui-row' },
})
export class InputConsentimentoBrantisComponent extends RespostaSimNao {}
