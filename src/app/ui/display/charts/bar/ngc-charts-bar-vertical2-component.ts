import { Component, computed, input } from '@angular/core';

import { type ChartDataItem, chartNumber } from '#ui/display/charts/frame/chart-data';
import { BarChart, type BarChartExtras } from './bar-chart';
import { BAR_CHART_PARTS } from './bar-chart-parts';
import { balloonText, barLabel, chartBars } from './bar-geometry';

/**
 * A bar chart with a balloon that shows the value of one bar: the last one, or the one that the member has
 * touched.
 */
@Component({
  selector: 'ngc-charts-bar-vertical2',
  imports: [BAR_CHART_PARTS],
  templateUrl: './bar-chart.html',
  styleUrl: './bar-chart.scss',
})
export class NgcChartsBarVertical2Component extends BarChart {
  readonly colorFundo = input<string | null>();
  readonly colorTooltip = input<string | null>();
  readonly tooltipAtivo = input(true);
  readonly todosAtivos = input(false);
  readonly pressaoArterial = input(false);
  readonly possuiMarcador = input(false);
  readonly eficiencia = input(false);
  readonly xAxisColor = input<string>();
  /** Lets the y axis begin at the smallest value instead of 0. */
  readonly yScaleAuto = input(false);

  protected readonly headroom = 30;
  protected override readonly lowestValue = computed(() => {
    if (!this.yScaleAuto()) return this.yScaleMin();
    const values = this.items().map(({ value }) => chartNumber(value));
    return Math.min(...values.filter((value) => value !== undefined));
  });

  /** The bar with the balloon. If the highlighted one is no longer among the results, the last one. */
  private readonly ativo = computed(() => {
    const names = this.active().map(barLabel);
    return this.items().find((item) => names.includes(barLabel(item))) ?? this.items().at(-1);
  });
  protected override readonly shown = computed(() => {
    const ativo = this.ativo();
    return ativo ? [ativo] : [];
  });

  protected override readonly extras = computed<BarChartExtras>(() => ({
    ativo: this.ativo(),
    balloon: this.balloon(),
    colorFundo: this.colorFundo(),
    eficiencia: this.eficiencia(),
    possuiMarcador: this.possuiMarcador(),
    pressaoArterial: this.pressaoArterial(),
    todosAtivos: this.todosAtivos(),
    xAxisColor: this.xAxisColor(),
  }));

  protected override readonly figures = computed(() => {
    const series = this.items().map((item) =>
      item.extra?.alterado === false ? { ...item, value: undefined } : item,
    );
    if (!this.pressaoArterial()) return [{ name: this.yAxisLabel() || 'Valor', series }];
    const lower = series.map(({ name, extra }) => ({ name, value: extra?.pressaoDiastolica }));
    return [
      { name: 'Sistólica', series },
      { name: 'Diastólica', series: lower },
    ];
  });

  private readonly balloon = computed(() => {
    const ativo = this.ativo();
    if (!ativo || !this.tooltipAtivo()) return undefined;
    const [bar] = chartBars([ativo], this.xScale(), this.yScale());
    const { width, xOffset } = this.dims();
    return {
      x: bar.x + bar.width / 2,
      y: bar.y,
      text: balloonText(ativo, this.pressaoArterial()),
      color: this.colorTooltip() || 'var(--color-category-primary, var(--brand))',
      room: [2 - xOffset, width + 18] as const,
    };
  });

  protected enter(item: ChartDataItem | undefined): void {
    if (item) this.active.set([item]);
  }

  /** The balloon stays at the last bar when the pointer leaves it. */
  protected leave(item: ChartDataItem | undefined): void {
    if (item) this.deactivate.emit({ value: item, entries: [...this.shown()] });
  }
}
