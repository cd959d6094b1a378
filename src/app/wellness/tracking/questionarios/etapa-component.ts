import { Component, input } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';

import type { PerguntaQuestionario } from '../../shared/questionnaires/pergunta-questionario';

/** The head of one step of a questionnaire. */
@Component({
  selector: 'zad-iziro-etapa',
  imports: [IonProgressBar],
  template: `
    <ion-progress-bar aria-label="Progresso" [value]="(indice() + 1) / total()" />
    <p class="ui-small ui-muted" role="status">{{ indice() + 1 }}/{{ total() }}</p>
    <h1 tabindex="-1">{{ pergunta().titulo }}</h1>
    @if (pergunta().descricao; as descricao) {
      <p>{{ descricao }}</p>
    }
  `,
  host: { class: 'ui-section' },
})
export class EtapaComponent {
  readonly pergunta = input.required<PerguntaQuestionario>();
  readonly indice = input.required<number>();
  readonly total = input.required<number>();
}
