/*
 * Draws a series as SVG paths whose geometry and colours are computed signals. The data and scales
 * become `points`, and line, area and range are built from these with the same curve, so their
 * edges fit together. For a linear colour scale `stops` gives gradients that follow the values,
 * otherwise `stroke` is one plain colour. The template refers to the gradients by id through
 * `references`.
 */
import { Component, computed, inject, input } from '@angular/core';

import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import {
  type ChartEntry,
  type ChartSeries,
  chartNumber,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { newChartElementId } from '#ui/display/charts/frame/new-chart-element-id';
import { SvgReferences } from '#ui/display/charts/frame/svg-references';
import { areaPath, type ChartCurve, linePath, straight } from './chart-paths';
import { colorOf, highlight, seriesPoints } from './series-points';

/**
 * Draws one line. Also the area below it while it is highlighted, and the band between the `min` and `max` of
 * its points.
 */
@Component({
  selector: 'g[ngc-charts-line-series]',
  template: `
    @if (stops(); as stops) {
      <svg:linearGradient x1="0" x2="0" y1="1" y2="0" [id]="gradientId">
        @for (stop of stops.line; track $index) {
          <svg:stop [attr.offset]="stop.offset + '%'" [attr.stop-color]="stop.color" />
        }
      </svg:linearGradient>
    }
    @if (state() === 'active') {
      <svg:linearGradient x1="0" x2="0" y1="1" y2="0" [id]="areaId">
        @for (stop of areaStops(); track $index) {
          <svg:stop
            [attr.offset]="stop.offset + '%'"
            [attr.stop-color]="stop.color"
            [attr.stop-opacity]="stop.opacity"
          />
        }
      </svg:linearGradient>
      <svg:path class="line-highlight" [attr.d]="area()" [attr.fill]="references.url(areaId)" />
    }
    <svg:path
      class="line-series"
      [class]="state()"
      [class.is-lone]="points().length === 1"
      [attr.d]="line()"
      [attr.stroke]="stroke()"
    />
    @if (hasRange()) {
      <svg:path
        class="line-series-range"
        [class]="state()"
        [attr.d]="range()"
        [attr.fill]="stroke()"
        [attr.fill-opacity]="rangeFillOpacity() ?? 0.15"
      />
    }
  `,
  styleUrl: './ngc-charts-line-series-component.scss',
})
export class NgcChartsLineSeriesComponent {
  protected readonly references = inject(SvgReferences);

  readonly data = input.required<ChartSeries>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();
  readonly curve = input<ChartCurve>(straight);
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly rangeFillOpacity = input<number>();
  readonly hasRange = input(false);

  /**
   * Ids count for the whole page, so each line needs its own. With a shared id, a line could take
   * the gradient of another chart.
   */
  protected readonly gradientId = `grad${newChartElementId()}`;
  protected readonly areaId = `grad${newChartElementId()}`;

  protected readonly state = computed(() => highlight(this.data(), this.activeEntries()));
  /**
   * Sorted by x and without items that have no value, so the line runs straight on over a gap in
   * the data.
   */
  protected readonly points = computed(() =>
    seriesPoints(this.data(), this.xScale(), this.yScale()),
  );
  private readonly bottom = computed(() => this.yScale().range[0]);
  private readonly upper = computed(() => this.points().map(({ x, y }) => [x, y] as const));

  protected readonly line = computed(() => linePath(this.upper(), this.curve()));
  /**
   * The lower edge lies on the bottom of the plot at the same x values as the points.
   */
  protected readonly area = computed(() =>
    areaPath(
      this.points().map(({ x }) => [x, this.bottom()]),
      this.upper(),
      this.curve(),
    ),
  );
  /**
   * A point without `min` or `max` uses its value for that side. With value 130, `min` 9 and no
   * `max`, the band there reaches from 9 to 130, and with neither it shrinks to the line.
   */
  protected readonly range = computed(() => {
    const edge = (side: 'min' | 'max') =>
      this.points().map(
        ({ item, value, x }) =>
          [x, this.yScale().position(chartNumber(item[side]) ?? value)] as const,
      );
    return areaPath(edge('min'), edge('max'), this.curve());
  });

  /** The gradients of line and area, or undefined if all values are equal: then one colour is enough. */
  protected readonly stops = computed(() => {
    if (this.colors().scaleType !== 'linear') return undefined;
    const values = this.points().map(({ value }) => value);
    const [min, max] = [Math.min(...values), Math.max(...values)];
    // Also true without points, when min is Infinity and max is -Infinity. A flat line must not
    // get a gradient: its bounding box has no height, and SVG does not paint a gradient that is
    // measured by such a box.
    if (!(max > min)) return undefined;
    return { line: this.colors().stops(max, min), area: this.colors().stops(max) };
  });
  /**
   * The gradient runs from bottom to top, and the opacity rises with it: offset 0 gives 0, offset
   * 50 gives 0.125 and offset 100 gives 0.25.
   */
  protected readonly areaStops = computed(() => {
    // Used only if there are no stops. In that case `stroke` is a plain colour and not a reference
    // to a gradient.
    const color = this.stroke();
    const stops = this.stops()?.area ?? [
      { offset: 0, color },
      { offset: 100, color },
    ];
    return stops.map((stop) => ({ ...stop, opacity: stop.offset / 400 }));
  });
  /**
   * Without a gradient the first point decides the colour on a linear scale. All values are equal
   * then, so any point would do. An empty series uses 0.
   */
  protected readonly stroke = computed(() =>
    this.stops()
      ? this.references.url(this.gradientId)
      : colorOf(this.colors(), this.data(), this.points()[0]?.value ?? 0),
  );
}
