import { Component, type ResourceRef, input, viewChild } from '@angular/core';

import { aoVoltar } from '#core/navigation/ao-voltar';
import { DonutChartComponent } from '#ui/display/charts/donut-chart/donut-chart-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import type { PilarDaPontuacao, PontuacaoSaude } from '../../shared/gateway/modelos';
import { BemEstarGraficoPontuacaoSaudeComponent } from '../../shared/score/bem-estar-grafico-pontuacao-saude-component';
import { aoMudarDados } from './ao-mudar-dados';

/** Today's points of one pillar of the health score, and its last week. */
@Component({
  selector: 'zad-iziro-pilar',
  imports: [BemEstarGraficoPontuacaoSaudeComponent, DonutChartComponent, EsperaComponent],
  template: `
    @if (pontuacao().hasValue()) {
      @let pontos = pontuacao().value()?.[pilar()] ?? 0;
      <div class="pontos">
        <donut-chart
          gradient=""
          strokerColor="var(--line)"
          [size]="86"
          [strokeWidth]="8"
          [showPill]="false"
          [value]="pontos / 10"
        />
        <p>
          Sua pontuação hoje<br /><strong class="ui-amount">{{ pontos }}</strong> / 1000
        </p>
      </div>
    } @else {
      <app-espera compacta forma="cartoes" [recurso]="pontuacao()" [quantidade]="1" />
    }
    <zad-iziro-grafico-pontuacao-saude
      zoom
      titulo="Últimos 7 dias"
      [nome]="nomes[pilar()]"
      [tipoPontuacao]="pilar()"
    />
  `,
  host: { class: 'ui-section' },
  styles: `
    .pontos {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-5);
      /* As high as what stands there before. */
      min-height: 136px;
      padding: var(--space-4);
      border-radius: var(--radius-card);
      background: var(--line-soft);
    }
  `,
})
export class PilarComponent {
  readonly pilar = input.required<PilarDaPontuacao>();
  readonly pontuacao = input.required<ResourceRef<PontuacaoSaude | undefined>>();

  protected readonly nomes: Partial<Record<PilarDaPontuacao, string>> = {
    corpo: 'Pontuação do corpo',
    estiloVida: 'Pontuação dos hábitos',
    sentimentos: 'Pontuação da mente',
  };
  private readonly grafico = viewChild.required(BemEstarGraficoPontuacaoSaudeComponent);

  constructor() {
    // Load the chart whenever `pontuacaoDeHoje` loads the score: today's number and the last bar must be equal.
    aoVoltar(() => this.grafico().onRefresh());
    aoMudarDados(() => this.grafico().onRefresh());
  }

  onRefresh(): void {
    this.pontuacao().reload();
    this.grafico().onRefresh();
  }
}
