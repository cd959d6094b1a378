import { Component, computed, input } from '@angular/core';

import { type AparenciaDasBarras, BarrasComponent } from './barras-component';
import { EsperaDoGraficoComponent } from './espera-do-grafico-component';
import { GraficoDeMetrica } from './grafico-de-metrica';
import type { MetricaGrafico } from './metrica-grafico';

/** The orange colours of the charts of body values, also for the enlarged chart. */
export const CORES_DO_CORPO = {
  colorScheme: { domain: ['#ffd9b7', '#ff621f'] },
  colorFundo: '#ffede6',
  colorTooltip: '#ff621f',
  xAxisColor: '#ff621f',
} satisfies AparenciaDasBarras;

/**
 * The chart of one body value. The page around it shows the title, the unit and the button that enlarges the
 * chart.
 */
@Component({
  selector: 'grafico-corpo',
  imports: [BarrasComponent, EsperaDoGraficoComponent],
  template: `
    @if (!dias.hasValue()) {
      <zad-iziro-espera-do-grafico [recurso]="dias" />
    } @else if (temDados()) {
      <zad-iziro-barras
        [dias]="dias.value()"
        [metrica]="dadosGrafico()"
        [aparencia]="aparencia()"
      />
    } @else {
      <div class="vazio">
        <img alt="" height="112" src="assets/img/zad-iziro/detalhes-body/empty-grafico.svg" />
        <p>Sem dados disponíveis</p>
      </div>
    }
  `,
  styleUrl: './grafico.scss',
})
export class GraficoCorpoComponent extends GraficoDeMetrica {
  readonly dadosGrafico = input<MetricaGrafico>();

  protected readonly metrica = this.dadosGrafico;
  protected readonly temDados = computed(() => this.dias.value()?.some(({ value }) => value));
  protected readonly aparencia = computed<AparenciaDasBarras>(() => {
    const longo = (this.periodo()?.getPeriodo() ?? 0) > 7;
    return {
      ...CORES_DO_CORPO,
      ...(longo && { todosAtivos: true, xAxisColor: undefined }),
      yAxisTicks: this.dadosGrafico()?.marcasDe(this.dias.value()),
      pressaoArterial: this.dadosGrafico()?.unidademedida === 'mmHg',
    };
  });
}
