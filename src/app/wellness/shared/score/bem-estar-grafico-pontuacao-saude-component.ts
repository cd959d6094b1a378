import { Component, booleanAttribute, input } from '@angular/core';

import { BarrasComponent } from '../charts/barras-component';
import { EsperaDoGraficoComponent } from '../charts/espera-do-grafico-component';
import type { PilarDaPontuacao, PontuacaoSaude } from '../gateway/modelos';
import { GraficoDaSemana } from './grafico-da-semana';

/** The week of the whole score, or of one of its pillars. */
@Component({
  selector: 'zad-iziro-grafico-pontuacao-saude',
  imports: [BarrasComponent, EsperaDoGraficoComponent],
  templateUrl: './grafico-da-semana.html',
  styleUrl: '../charts/grafico.scss',
})
export class BemEstarGraficoPontuacaoSaudeComponent extends GraficoDaSemana {
  readonly zoom = input(false, { transform: booleanAttribute });
  readonly tipoPontuacao = input<PilarDaPontuacao>('pontuacao');

  /** Heads the enlarged chart, which may show other days than the title says. */
  readonly nome = input<string>();

  protected readonly comZoom = this.zoom;

  protected tituloDoZoom(): string {
    return this.nome() || this.titulo() || 'MINHA PONTUAÇÃO';
  }

  protected valor(dia: PontuacaoSaude): number {
    return dia[this.tipoPontuacao()];
  }
}
