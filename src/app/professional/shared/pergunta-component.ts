import { Component, input, model } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';

import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';
import { idUnico } from '#core/text/id-unico';

export interface OpcaoDePergunta {
  id: number | string;
  resposta: string;
}

/** One of several questions, with its options. The doctor chooses one of them. */
@Component({
  selector: 'app-pergunta',
  imports: [IonProgressBar],
  template: `
    @if (total() > 1) {
      <div class="progresso">
        <ion-progress-bar aria-label="Progresso" [value]="progresso() ?? numero() / total()" />
        <span class="ui-small ui-number">{{ numero() }}/{{ total() }}</span>
      </div>
    }
    <h2 aria-live="polite">{{ pergunta() }}</h2>
    @if (opcoes().length) {
      <div class="ui-list" role="radiogroup" [attr.aria-label]="pergunta()">
        @for (opcao of opcoes(); track opcao.id) {
          <label class="ui-row">
            <input
              type="radio"
              class="ui-mark"
              [name]="grupo"
              [checked]="opcao.id === escolha()"
              [disabled]="travada() && opcao.id !== escolha()"
              (change)="escolha.set(opcao.id)"
            />
            <span class="ui-row-text">{{ opcao.resposta }}</span></label
          >
        }
      </div>
    }
  `,
  styles: `
    .progresso {
      display: flex;
      align-items: center;
      gap: var(--space-3);
    }
  `,
  host: { class: 'ui-section' },
})
export class PerguntaComponent {
  readonly pergunta = input.required<string>();
  readonly opcoes = input.required<readonly OpcaoDePergunta[]>();
  readonly numero = input.required<number>();
  readonly total = input.required<number>();
  readonly progresso = input<number>();
  readonly travada = input(false);
  readonly escolha = model<number | string>();

  protected readonly grupo = idUnico('pergunta');

  constructor() {
    ignorarToqueDuploACada(this.numero);
  }
}
