import { Directive, type Signal, afterNextRender, computed, input, signal } from '@angular/core';

import { AxisChart } from '#ui/display/charts/frame/axis-chart';
import {
  type ChartDataItem,
  type ChartEntry,
  type ChartName,
  type ChartSeries,
  chartNumber,
} from '#ui/display/charts/frame/chart-data';
import { bandScale, linearScale } from '#ui/display/charts/frame/chart-scales';
import type { ChartMargin } from '#ui/display/charts/frame/plot-area';
import { barDomain, barLabel, gapShare } from './bar-geometry';
import { letterScale } from './letters';

/** Settings that only the chart with a balloon has. */
export interface BarChartExtras {
  /** The bar with the balloon. */
  ativo?: ChartDataItem;
  balloon?: { x: number; y: number; text: string; color: string; room: readonly [number, number] };
  colorFundo?: string | null;
  eficiencia?: boolean;
  possuiMarcador?: boolean;
  pressaoArterial?: boolean;
  todosAtivos?: boolean;
  xAxisColor?: string;
}

/** Base of the bar charts, which draw one bar for each result. */
@Directive()
export abstract class BarChart extends AxisChart {
  /** Draws the x axis. `xAxis` only reserves the room for it. */
  readonly xAxisSubtitle = input(true);
  readonly gradient = input(false);
  /** The gap between two bars, in px. */
  readonly barPadding = input(16);
  readonly roundEdges = input(true);
  readonly showDataLabel = input(false);
  readonly dataLabelFormatting = input<(value: number) => string>();
  readonly noBarWhenZero = input(true);

  /** Room above the highest bar, in px. */
  protected abstract readonly headroom: number;
  protected readonly letters = letterScale();
  /**
   * False until the axes are measured. Drawing the bars only after that avoids drawing hundreds of them twice.
   */
  protected readonly measured = signal(false);

  /** The room for value labels, in px: above positive bars, and below negative ones. */
  private readonly labelHeights = computed(() => {
    const values = this.showDataLabel()
      ? this.items().map(({ value }) => chartNumber(value) ?? 0)
      : [];
    const height = 16 * this.letters;
    return [
      values.some((value) => value >= 0) ? height : 0,
      values.some((value) => value < 0) ? height : 0,
    ];
  });
  protected readonly margin = computed<ChartMargin>(() => {
    const [above, below] = this.labelHeights();
    return [this.headroom * this.letters + above, 20, 10 + below, 20];
  });
  protected readonly xAxisOffset = computed(() => this.labelHeights()[1]);
  protected readonly transform = computed(
    () => `translate(${this.dims().xOffset} ${this.margin()[0]})`,
  );

  private readonly labels = computed(() => this.items().map(barLabel));
  protected readonly lowestValue: Signal<number | undefined> = this.yScaleMin;
  private readonly yDomain = computed(() =>
    barDomain(this.items(), {
      min: this.lowestValue(),
      max: this.yScaleMax(),
      ticks: this.yAxisTicks(),
    }),
  );
  protected readonly colorDomain = computed<readonly ChartName[]>(() =>
    this.schemeType() === 'ordinal' ? this.labels() : this.yDomain(),
  );
  protected readonly xScale = computed(() => {
    const { width } = this.dims();
    const padding = gapShare(this.items().length, width, this.barPadding());
    return bandScale(this.labels(), [0, width], padding);
  });
  protected readonly yScale = computed(() =>
    linearScale(this.yDomain(), [this.dims().height, 0], this.roundDomains()),
  );

  /** The highlighted bars. */
  protected readonly shown: Signal<readonly ChartEntry[]> = this.active;
  protected readonly extras: Signal<BarChartExtras> = signal({});
  /** The values for screen readers. */
  protected readonly figures: Signal<ChartSeries[]> = computed(() => [
    { name: this.yAxisLabel() || 'Valor', series: this.items() },
  ]);

  /** Called when the pointer or the focus reaches a bar or its entry in the legend. */
  protected abstract enter(item: ChartDataItem | undefined): void;
  protected abstract leave(item: ChartDataItem | undefined): void;

  constructor() {
    super();
    afterNextRender(() => this.measured.set(true));
  }

  /** The result that belongs to an entry of the legend. */
  protected itemOf(entry: ChartEntry): ChartDataItem | undefined {
    return this.items().find((item) => barLabel(item) === barLabel(entry));
  }
}
