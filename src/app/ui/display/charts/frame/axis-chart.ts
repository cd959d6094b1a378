import { computed, Directive, input, linkedSignal, output, type Signal } from '@angular/core';

import { BaseChart } from './base-chart';
import { ChartColors } from './chart-colors';
import type {
  ChartActivation,
  ChartDataItem,
  ChartDimensions,
  ChartEntry,
  ChartName,
  ChartSchemeType,
  ChartSeries,
} from './chart-data';
import { type ChartLegendPosition, type ChartMargin, plotArea } from './plot-area';

export interface ChartLegendOptions {
  scaleType: ChartSchemeType;
  colors: ChartColors;
  /** The names in the chart, or with "linear" colours the lowest and the highest value. */
  domain: readonly ChartName[];
  title?: string;
  position: ChartLegendPosition;
}

export type ChartTickFormat = (value: ChartName) => string;

/** Base of the charts that have two axes and a legend. */
@Directive()
export abstract class AxisChart<
  T extends ChartDataItem | ChartSeries = ChartDataItem,
> extends BaseChart<T> {
  readonly legend = input(false);
  readonly legendTitle = input('Legend');
  readonly legendPosition = input<ChartLegendPosition>('right');
  readonly xAxis = input(false);
  readonly yAxis = input(false);
  readonly showXAxisLabel = input(false);
  readonly showYAxisLabel = input(false);
  readonly xAxisLabel = input<string>();
  readonly yAxisLabel = input<string>();
  readonly showGridLines = input(true);
  readonly trimXAxisTicks = input(true);
  readonly trimYAxisTicks = input(true);
  readonly maxXAxisTickLength = input(16);
  readonly maxYAxisTickLength = input(16);
  readonly rotateXAxisTicks = input(false);
  readonly xAxisTickFormatting = input<ChartTickFormat>();
  readonly yAxisTickFormatting = input<ChartTickFormat>();
  readonly yAxisTicks = input<readonly number[] | null>();
  readonly roundDomains = input(false);
  readonly yScaleMin = input<number>();
  readonly yScaleMax = input<number>();
  readonly tooltipDisabled = input(false);
  readonly activeEntries = input<readonly ChartEntry[]>([]);

  readonly activate = output<ChartActivation>();
  readonly deactivate = output<ChartActivation>();

  protected abstract readonly margin: Signal<ChartMargin>;
  /** What the colours depend on: the names, or the lowest and the highest value. */
  protected abstract readonly colorDomain: Signal<readonly ChartName[]>;

  /** The highlighted entries: at first those that the page passes. */
  protected readonly active = linkedSignal(() => this.activeEntries());

  // The size of the axes. They measure their labels and report it, and the plot gets the rest of the room.
  protected readonly xAxisHeight = this.axisSize();
  protected readonly yAxisWidth = this.axisSize();

  protected readonly dims = computed<ChartDimensions>(
    () =>
      plotArea({
        width: this.size()[0],
        height: this.size()[1],
        margin: this.margin(),
        xAxis: this.xAxis(),
        yAxis: this.yAxis(),
        xAxisHeight: this.xAxisHeight().size,
        yAxisWidth: this.yAxisWidth().size,
        xAxisLabel: this.showXAxisLabel(),
        yAxisLabel: this.showYAxisLabel(),
        legend: this.legend(),
        legendType: this.schemeType(),
        legendPosition: this.legendPosition(),
      }),
    { equal: (a, b) => a.width === b.width && a.height === b.height && a.xOffset === b.xOffset },
  );

  protected readonly colors = computed(
    () =>
      new ChartColors(this.scheme(), this.schemeType(), this.colorDomain(), this.customColors()),
  );

  protected readonly legendOptions = computed<ChartLegendOptions>(() => ({
    scaleType: this.schemeType(),
    colors: this.colors(),
    domain: this.colorDomain(),
    title: this.schemeType() === 'ordinal' ? this.legendTitle() : undefined,
    position: this.legendPosition(),
  }));

  protected setXAxisHeight({ height }: { height: number }): void {
    this.xAxisHeight.update((known) => settle(known, height));
  }

  protected setYAxisWidth({ width }: { width: number }): void {
    this.yAxisWidth.update((known) => settle(known, width));
  }

  private axisSize() {
    return linkedSignal<unknown, AxisSize>({
      source: () => [this.items(), this.size()],
      computation: (_, previous) => ({ size: previous?.value.size ?? 0, settled: false }),
    });
  }
}

interface AxisSize {
  size: number;
  settled: boolean;
}

/**
 * After the first measurement for the same data an axis may only grow. Each axis changes the room of the other:
 * otherwise the two could go on resizing each other without end.
 */
function settle(known: AxisSize, size: number): AxisSize {
  return known.settled && size <= known.size ? known : { size, settled: true };
}
