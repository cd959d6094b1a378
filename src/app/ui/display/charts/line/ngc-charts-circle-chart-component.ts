import { Component, computed, input } from '@angular/core';

import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import type { ChartSeries } from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { colorOf, seriesPoints } from './series-points';

/**
 * The smallest distance between two points, in px, with which circles are drawn. Closer ones would hide the
 * line.
 */
const ROOM = 8;

/** Draws an open circle on each point of a series, and a line from there down to the axis. */
@Component({
  selector: 'g[ngc-charts-circle-chart]',
  template: `
    @for (circle of circles(); track $index) {
      <svg:line
        class="tooltip-bar"
        [attr.x1]="circle.x"
        [attr.x2]="circle.x"
        [attr.y1]="bottom()"
        [attr.y2]="circle.y"
      />
    }
    @for (circle of circles(); track $index) {
      <svg:circle
        r="3"
        [class]="'circle-off-data-' + circle.index"
        [attr.cx]="circle.x"
        [attr.cy]="circle.y"
        [attr.stroke]="circle.color"
      />
    }
  `,
  styleUrl: './circle.scss',
})
export class NgcChartsCircleChartComponent {
  readonly data = input.required<ChartSeries>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();

  protected readonly bottom = computed(() => this.yScale().range[0]);
  protected readonly circles = computed(() => {
    const [start, end] = this.xScale().range;
    if ((end - start) / (this.data().series.length - 1) < ROOM) return [];
    return seriesPoints(this.data(), this.xScale(), this.yScale()).map((point) => ({
      ...point,
      color: colorOf(this.colors(), this.data(), point.value),
    }));
  });
}
