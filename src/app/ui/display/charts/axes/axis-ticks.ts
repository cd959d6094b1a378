import {
  afterRenderEffect,
  computed,
  Directive,
  type ElementRef,
  input,
  output,
  type Signal,
  untracked,
  viewChild,
} from '@angular/core';

import type { ChartTickFormat } from '#ui/display/charts/frame/axis-chart';
import { type ChartName, chartText } from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { shortenLabel } from '#ui/display/charts/frame/shorten-label';
import { type LabelsSize, measureLabels } from './measure-labels';

export const LONGEST_LABEL = 16;

/** Base of the labels at both axes: they format and shorten their texts, and report their size. */
@Directive()
export abstract class AxisTicks {
  readonly scale = input.required<ChartScale>();
  /** The number of ticks for which the scale formats its labels. If missing, as many as there is room for. */
  readonly tickCount = input<number>();
  readonly tickValues = input<readonly ChartName[] | null>();
  readonly trimTicks = input(true);
  readonly maxTickLength = input(LONGEST_LABEL);
  readonly tickFormatting = input<ChartTickFormat>();
  readonly showGridLines = input(false);

  readonly dimensionsChanged = output<LabelsSize>();

  protected abstract readonly ticks: Signal<unknown>;
  protected abstract readonly roomForTicks: Signal<number>;

  private readonly labels = viewChild.required<ElementRef<SVGGElement>>('labels');
  protected readonly measure = measureLabels(this.labels, () => this.ticks());

  protected readonly format = computed<ChartTickFormat>(
    () =>
      this.tickFormatting() ??
      this.scale().format?.(this.tickCount() ?? this.roomForTicks()) ??
      chartText,
  );

  constructor() {
    // Report the size in the same render as it is measured: the chart is then drawn once more, and not twice.
    afterRenderEffect(() => {
      const measure = this.measure();
      if (measure) untracked(() => this.dimensionsChanged.emit(measure));
    });
  }

  protected printed(text: string): string {
    return this.trimTicks() ? shortenLabel(text, this.maxTickLength()) : text;
  }
}
