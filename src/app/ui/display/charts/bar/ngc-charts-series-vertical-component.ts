import { Component, computed, ElementRef, inject, input, output } from '@angular/core';

import type { ChartColors } from '../frame/chart-colors';
import { type ChartDataItem, type ChartEntry, chartText } from '../frame/chart-data';
import type { ChartScale } from '../frame/chart-scales';
import { newChartElementId } from '../frame/new-chart-element-id';
import { chartBars } from './bar-geometry';
import { figuresWidth, letterScale } from './letters';
import { NgcChartsBarComponent } from './ngc-charts-bar-component';

/** The bars of a chart: a list to choose from, with the arrow keys too. */
@Component({
  selector: 'g[ngc-charts-series-vertical]',
  imports: [NgcChartsBarComponent],
  templateUrl: './ngc-charts-series-vertical-component.html',
  styleUrl: './ngc-charts-series-vertical-component.scss',
})
export class NgcChartsSeriesVerticalComponent {
  private readonly host = inject<ElementRef<SVGGElement>>(ElementRef).nativeElement;

  readonly series = input.required<readonly ChartDataItem[]>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly todosAtivo = input(false);
  /** Lays the lower value of each measure over the upper one. */
  readonly pressaoArterial = input(false);
  readonly eficiencia = input(false);
  readonly colorFundo = input<string | null>();
  readonly gradient = input(false);
  readonly roundEdges = input(true);
  readonly animations = input(true);
  readonly noBarWhenZero = input(true);
  readonly showDataLabel = input(false);
  readonly dataLabelFormatting = input<(value: number) => string>();

  readonly select = output<ChartDataItem>();
  readonly activate = output<ChartDataItem>();
  readonly deactivate = output<ChartDataItem>();

  protected readonly gradid = `grad-bar-${newChartElementId()}`;
  protected readonly stops = computed(() => {
    const { list } = this.colors();
    const last = list.length - 1;
    return list.map((color, i) => ({ color, offset: last ? (i / last) * 100 : 100 }));
  });
  protected readonly plotHeight = computed(() => this.yScale().range[0]);
  protected readonly gap = computed(() => {
    const [first, second] = this.bars();
    return second ? Math.max(0, second.x - first.x - first.width) : this.xScale().range[1];
  });
  protected readonly bars = computed(() => {
    const bars = chartBars(this.series(), this.xScale(), this.yScale(), this.colors());
    const chosen = new Set(this.activeEntries().map(entryKey));
    const lower = this.lowerBars();
    return bars.map((bar, i) => ({
      ...bar,
      chosen: chosen.has(entryKey(bar.data)),
      fill: this.gradient() ? this.gradid : this.colors().of(bar.label),
      // Both values of a measure are heard together.
      ariaLabel: lower[i]?.value ? `${bar.ariaLabel}/${chartText(lower[i].value)}` : bar.ariaLabel,
    }));
  });
  protected readonly lowerBars = computed(() => {
    if (!this.pressaoArterial()) return [];
    const value = ({ extra }: ChartDataItem) => extra?.pressaoDiastolica;
    return chartBars(this.series(), this.xScale(), this.yScale(), this.colors(), value);
  });
  /** Where the tab key enters the list. */
  protected readonly tabStop = computed(() =>
    Math.max(
      0,
      this.bars().findIndex(({ chosen }) => chosen),
    ),
  );
  protected readonly labels = computed(() => (this.showDataLabel() ? this.freeLabels() : []));

  protected onKeydown(event: KeyboardEvent): void {
    const bars = [...this.host.querySelectorAll<SVGGElement>('[role="option"]')];
    const index = bars.indexOf(event.target as SVGGElement);
    const places: Record<string, number> = {
      ArrowLeft: index - 1,
      ArrowRight: index + 1,
      Home: 0,
      End: bars.length - 1,
    };
    if (event.key in places) bars[places[event.key]]?.focus();
    else if (event.key === 'Enter' || event.key === ' ') this.select.emit(this.bars()[index].data);
    else return;
    event.preventDefault();
  }

  /** The values over the bars, without those that would run into the one before. */
  private freeLabels() {
    const letters = letterScale();
    let taken = -Infinity;
    return this.bars().flatMap((bar) => {
      const text = this.dataLabelFormatting()?.(bar.value) ?? chartText(bar.value);
      const x = bar.x + bar.width / 2;
      const half = (figuresWidth(text) * letters) / 2;
      if (x - half < taken) return [];
      taken = x + half + 2;
      return { text, x, y: bar.value < 0 ? bar.y + bar.height + 12 * letters : bar.y - 4 };
    });
  }
}

function entryKey({ name, series }: ChartEntry): string {
  return JSON.stringify([name, series]);
}
