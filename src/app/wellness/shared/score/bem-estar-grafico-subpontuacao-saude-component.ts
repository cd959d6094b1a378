/*
 * Supplies the weekly chart with the score of a single theme. The base class and the shared HTML
 * do the drawing; this class only decides the value for a day, the title when enlarged and that
 * zoom is on.
 */
import { Component, input, signal } from '@angular/core';

import { BarrasComponent } from '../charts/barras-component';
import { EsperaDoGraficoComponent } from '../charts/espera-do-grafico-component';
import type { PontuacaoSaude } from '../gateway/modelos';
import { GraficoDaSemana } from './grafico-da-semana';

const TITULOS: Record<string, string> = {
  nutricao: 'PONTUAÇÃO DE NUTRIÇÃO',
  stress: 'PONTUAÇÃO DE ESTRESSE',
};

/** A chart of the last seven days: the score of one theme, such as "nutricao". */
@Component({
  selector: 'zad-iziro-grafico-subpontuacao-saude',
  imports: [BarrasComponent, EsperaDoGraficoComponent],
  templateUrl: './grafico-da-semana.html',
  styleUrl: '../charts/grafico.scss',
})
export class BemEstarGraficoSubpontuacaoSaudeComponent extends GraficoDaSemana {
  readonly tipoPontuacao = input.required<string>();

  /**
   * Fixed here, whereas the chart of the whole score takes it from an input.
   */
  protected readonly comZoom = signal(true);

  protected tituloDoZoom(): string {
    // A theme without an entry above still gets a title.
    return TITULOS[this.tipoPontuacao()] ?? 'MINHA PONTUAÇÃO';
  }

  protected valor(dia: PontuacaoSaude): number | undefined {
    // Undefined, not 0, for a day without sub-scores or without this theme.
    return dia.subPontuacao?.[this.tipoPontuacao()];
  }
}
