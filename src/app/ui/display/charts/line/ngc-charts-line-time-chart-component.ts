import { Component, computed, input } from '@angular/core';

import { dayjs } from '#core/text/dayjs';
import type { ChartTickFormat } from '#ui/display/charts/frame/axis-chart';
import { roundMoments } from '#ui/display/charts/frame/time-scale';
import { LineChart } from './line-chart';
import { LINE_CHART_PARTS } from './ngc-charts-line-chart-component';

/** A line chart for the hours of a day. It has no circles, since there are too many points. */
@Component({
  selector: 'ngc-charts-line-time-chart',
  imports: LINE_CHART_PARTS,
  templateUrl: './line-chart.html',
  styleUrl: './line-chart.scss',
})
export class NgcChartsLineTimeChartComponent extends LineChart {
  override readonly xAxisTickFormatting = input<ChartTickFormat | undefined>((time) =>
    typeof time === 'string' ? time : dayjs(time).format('h:mm'),
  );

  protected readonly marked = false;
  protected readonly verticalGrid = true;

  /** For x values in milliseconds, put the ticks at round times: 10:15, not 10:16:40. */
  protected readonly xTicks = computed(() => {
    if (this.xAxisTicks() || this.scaleType() !== 'linear') return this.xAxisTicks();
    const [from, to] = this.xScale().domain;
    return roundMoments(
      [Number(from), Number(to)],
      Math.max(2, Math.floor(this.plot().width / 100)),
    );
  });
}
