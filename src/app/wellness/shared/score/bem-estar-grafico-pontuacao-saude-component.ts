import { Component, booleanAttribute, input } from '@angular/core';

import { BarrasComponent } from '../charts/barras-component';
import { EsperaDoGraficoComponent } from '../charts/espera-do-grafico-component';
import type { PilarDaPontuacao, PontuacaoSaude } from '../gateway/modelos';
import { GraficoDaSemana } from './grafico-da-semana';

/** A chart of the last seven days: the whole health score, or one of its pillars. */
@Component({
  selector: 'zad-iziro-grafico-pontuacao-saude',
  imports: [BarrasComponent, EsperaDoGraficoComponent],
  templateUrl: './grafico-da-semana.html',
  styleUrl: '../charts/grafico.scss',
})
export class BemEstarGraficoPontuacaoSaudeComponent extends GraficoDaSemana {
  readonly zoom = input(false, { transform: booleanAttribute });
  readonly tipoPontuacao = input<PilarDaPontuacao>('pontuacao');

  /** The title of the enlarged chart. It can show other days than a `titulo` such as "Últimos 7 dias" says. */
  readonly nome = input<string>();

  protected readonly comZoom = this.zoom;

  protected tituloDoZoom(): string {
    return this.nome() || this.titulo() || 'MINHA PONTUAÇÃO';
  }

  protected valor(dia: PontuacaoSaude): number {
    return dia[this.tipoPontuacao()];
  }
}
