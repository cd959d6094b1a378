import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';

import type { ChartTickFormat } from '../frame/axis-chart';
import { barPathWithCorners } from '../frame/bar-path-with-corners';
import { type ChartName, chartNumber, chartText } from '../frame/chart-data';
import { type ChartScale, inPlot } from '../frame/chart-scales';
import { shortenLabel } from '../frame/shorten-label';
import { measureLabels } from './measure-labels';
import { reduceTicks } from './reduce-ticks';

export interface ChartReferenceLine {
  name: string;
  value: number;
}

/** The labels beside a chart, with grid lines and reference lines. */
@Component({
  selector: 'g[ngc-y-axis-ticks]',
  templateUrl: './ngc-y-axis-ticks-component.html',
  styleUrl: './axis-text.scss',
})
export class NgcYAxisTicksComponent {
  readonly scale = input.required<ChartScale>();
  readonly orient = input<'left' | 'right'>('left');
  /** For how many values the scale writes its labels, when not for those that fit. */
  readonly tickCount = input<number>();
  readonly tickValues = input<readonly ChartName[] | null>();
  readonly trimTicks = input(true);
  readonly maxTickLength = input(16);
  readonly tickFormatting = input<ChartTickFormat>();
  readonly showGridLines = input(false);
  readonly gridLineWidth = input(0);
  readonly height = input(0);
  readonly referenceLines = input<readonly ChartReferenceLine[] | null>();
  readonly showRefLines = input(false);
  readonly showRefLabels = input(false);

  readonly dimensionsChanged = output<{ width: number }>();

  private readonly labels = viewChild.required<ElementRef<SVGGElement>>('labels');
  private readonly measure = measureLabels(this.labels, () => this.ticks());

  /** Right of the axis its labels begin where they end on the left, and lines run the other way. */
  protected readonly side = computed(() => (this.orient() === 'left' ? 1 : -1));
  protected readonly anchor = computed(() => (this.orient() === 'left' ? 'end' : 'start'));

  private readonly roomForTicks = computed(() => Math.max(2, Math.floor(this.height() / 50)));

  private readonly format = computed<ChartTickFormat>(
    () =>
      this.tickFormatting() ??
      this.scale().format?.(this.tickCount() ?? this.roomForTicks()) ??
      chartText,
  );

  protected readonly ticks = computed(() => {
    const scale = this.scale();
    const values =
      this.tickValues() ??
      scale.ticks?.(this.roomForTicks()) ??
      reduceTicks(scale.domain, Math.floor(this.height() / 20));
    return values
      .map((value) => ({ value, y: scale.position(value) + scale.bandwidth / 2 }))
      .filter(({ y }) => inPlot(scale, y))
      .map(({ value, y }) => {
        const text = this.format()(value);
        return { text, label: this.printed(text), y };
      });
  });

  private readonly placedReferences = computed(() =>
    (this.showRefLines() ? (this.referenceLines() ?? []) : [])
      .filter(({ value }) => chartNumber(value) !== undefined)
      .map(({ name, value }) => ({
        name,
        y: this.scale().position(value),
        text: this.printed(this.format()(value)),
      })),
  );

  protected readonly references = computed(() =>
    this.placedReferences().filter(({ y }) => inPlot(this.scale(), y)),
  );

  /** What lies between the highest and the lowest reference line, as far as it is in the plot. */
  protected readonly referenceArea = computed(() => {
    const places = this.placedReferences().map(({ y }) => Math.min(Math.max(y, 0), this.height()));
    if (places.length < 2) return undefined;
    const top = Math.min(...places);
    const height = Math.max(...places) - top;
    const square = [false, false, false, false] as const;
    return barPathWithCorners(0, top, this.gridLineWidth(), height, 0, square);
  });

  constructor() {
    // In the same turn as the measuring, so that a chart draws once more and not twice.
    afterRenderEffect(() => {
      const measure = this.measure();
      if (measure) untracked(() => this.dimensionsChanged.emit({ width: measure.width }));
    });
  }

  private printed(text: string): string {
    return this.trimTicks() ? shortenLabel(text, this.maxTickLength()) : text;
  }
}
