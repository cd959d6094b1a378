import { Component, computed, input } from '@angular/core';

import type { Atividade } from '../../shared/gateway/modelos';
import { comDecimais, iconeDaModalidade, segundosParaHora } from '../shared/formatos';
import { localDaAtividade } from './dados-da-atividade';

/** The sport and its figures, in a card. */
@Component({
  selector: 'zad-iziro-resumo-da-atividade',
  template: `
    @let dados = atividade();
    <p>
      <i aria-hidden="true" [class]="icone()"></i
      ><b>{{ dados.labelModalidadeEsportiva ?? 'Atividade' }}</b>
    </p>
    <div class="ui-small ui-number">
      <span><i class="fal fa-map-marker-alt" role="img" aria-label="Local"></i>{{ local() }}</span>
      <span
        ><i class="fal fa-clock" role="img" aria-label="Duração"></i
        >{{ segundosParaHora(dados.duracaoAtividade) }}h</span
      >
      @if (dados.distancia) {
        <span
          ><i class="fal fa-map" role="img" aria-label="Distância"></i
          >{{ comDecimais(dados.distancia / 1000) }} km</span
        >
      }
      <span
        ><i class="fal fa-heartbeat" role="img" aria-label="Energia"></i
        >{{ comDecimais(dados.energia ?? 0) }} Kcal</span
      >
    </div>
  `,
  styles: `
    :host,
    div {
      display: grid;
      gap: var(--space-2);
    }
    div {
      grid-template-columns: repeat(auto-fit, minmax(8rem, 1fr));
    }
    p,
    span {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class ResumoDaAtividadeComponent {
  readonly atividade = input.required<Atividade>();

  protected readonly comDecimais = comDecimais;
  protected readonly segundosParaHora = segundosParaHora;
  protected readonly icone = computed(() =>
    iconeDaModalidade(this.atividade().nomeModalidadeEsportiva),
  );
  protected readonly local = computed(() => localDaAtividade(this.atividade()));
}
