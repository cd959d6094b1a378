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

/** What the labels below and beside a plot share: their texts, and that they measure themselves. */
@Directive()
export abstract class AxisTicks {
  readonly scale = input.required<ChartScale>();
  /** For how many values the scale writes its labels, when not for those that fit. */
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
    // In the same turn as the measuring, so that a chart draws once more and not twice.
    afterRenderEffect(() => {
      const measure = this.measure();
      if (measure) untracked(() => this.dimensionsChanged.emit(measure));
    });
  }

  protected printed(text: string): string {
    return this.trimTicks() ? shortenLabel(text, this.maxTickLength()) : text;
  }
}
