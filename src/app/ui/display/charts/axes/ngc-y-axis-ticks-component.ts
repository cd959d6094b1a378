/*
 * Turns a scale and a list of reference values into placed, formatted texts and one path for the
 * template. All of it is derived in computed signals, so a new scale, height or format updates it
 * without further calls. Reference lines are placed once and used twice: `references` drops those
 * outside the plot, while `referenceArea` still needs them.
 */
import { Component, computed, input } from '@angular/core';

import { barPathWithCorners } from '#ui/display/charts/frame/bar-path-with-corners';
import { chartNumber } from '#ui/display/charts/frame/chart-data';
import { inPlot } from '#ui/display/charts/frame/chart-scales';
import { AxisTicks } from './axis-ticks';
import { reduceTicks } from './reduce-ticks';

export interface ChartReferenceLine {
  name: string;
  value: number;
}

/** The labels beside a chart, with its horizontal grid lines and reference lines. */
@Component({
  selector: 'g[ngc-y-axis-ticks]',
  templateUrl: './ngc-y-axis-ticks-component.html',
  styleUrl: './axis-text.scss',
})
export class NgcYAxisTicksComponent extends AxisTicks {
  readonly orient = input<'left' | 'right'>('left');
  readonly gridLineWidth = input(0);
  readonly height = input(0);
  readonly referenceLines = input<readonly ChartReferenceLine[] | null>();
  readonly showRefLines = input(false);
  readonly showRefLabels = input(false);

  /** The direction from the axis into the plot: 1 for an axis on the left, -1 for one on the right. */
  protected readonly side = computed(() => (this.orient() === 'left' ? 1 : -1));
  protected readonly anchor = computed(() => (this.orient() === 'left' ? 'end' : 'start'));

  /**
   * One tick for every 50 px, but at least 2: a height of 200 asks for 4, a height of 60 still for
   * 2.
   */
  protected readonly roomForTicks = computed(() => Math.max(2, Math.floor(this.height() / 50)));

  /**
   * Given tick values win, and an empty list leaves the axis without ticks. Next come the scale's
   * own ticks. A scale without `ticks` shows its domain, thinned to one name for every 20 px.
   */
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

  /** The area between the lowest and the highest reference line, cut to the plot. */
  protected readonly referenceArea = computed(() => {
    // A line outside moves to the nearest edge instead of being dropped: at a height of 200, y
    // -700 becomes 0.
    const places = this.placedReferences().map(({ y }) => Math.min(Math.max(y, 0), this.height()));
    if (places.length < 2) return undefined;
    const top = Math.min(...places);
    const height = Math.max(...places) - top;
    const square = [false, false, false, false] as const;
    return barPathWithCorners(0, top, this.gridLineWidth(), height, 0, square);
  });
}
