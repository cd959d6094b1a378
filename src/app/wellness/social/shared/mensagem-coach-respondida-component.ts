import { Component, computed, input } from '@angular/core';

import { DataMomentPipe } from '#core/text/data-moment-pipe';
import {
  FORMATO_DATA_HORA,
  type MensagemCoach,
  semImagem,
  textoDaResposta,
} from '../mensagem-coach';

/** A question of the coach with what the member has answered. */
@Component({
  selector: 'lifestyle-perguntas-card',
  imports: [DataMomentPipe],
  template: `
    <header>
      <img class="ui-avatar" alt="" [src]="config().img" />
      <div class="ui-row-text">
        <span class="ui-row-title">Coach de {{ config().tipo }}</span>
        <span class="ui-row-note">{{
          dados().dataHora | dataMoment: 'D [de] MMMM( [de] YYYY), HH:mm' : formato
        }}</span>
      </div>
    </header>
    <p>{{ semImagem(dados().principal) }}<br />{{ semImagem(dados().corpo) }}</p>
    @if (resposta()) {
      <p>
        <span class="ui-muted">Sua resposta:</span>&ngsp;<b>{{ resposta() }}</b>
      </p>
    }
  `,
  styles: 'header { display: flex; align-items: center; gap: var(--space-3) }',
  host: { class: 'ui-card' },
})
export class MensagemCoachRespondidaComponent {
  readonly dados = input.required<MensagemCoach>();
  readonly config = input.required<{ tipo: string; img: string }>();

  protected readonly formato = FORMATO_DATA_HORA;
  protected readonly semImagem = semImagem;
  protected readonly resposta = computed(() =>
    textoDaResposta(this.dados().questionario?.slice(0, 1)),
  );
}
