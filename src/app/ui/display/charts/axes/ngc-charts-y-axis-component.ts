/*
 * Places the tick labels beside the plot, and the axis title beyond them. Scale and settings go
 * down to the ticks; the measured size of the labels comes back up, moves the title and is passed
 * on to the chart. Without a scale there are no ticks and no measurement, but the title can still
 * be drawn.
 */
import { Component, computed, input, output, signal } from '@angular/core';

import type { ChartTickFormat } from '#ui/display/charts/frame/axis-chart';
import type { ChartDimensions, ChartName } from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { AxisLabelComponent } from './axis-label-component';
import { type ChartReferenceLine, NgcYAxisTicksComponent } from './ngc-y-axis-ticks-component';

/** The axis beside a plot. Hidden from screen readers, which get the values from the chart. */
@Component({
  selector: 'g[ngc-charts-y-axis]',
  imports: [AxisLabelComponent, NgcYAxisTicksComponent],
  host: { 'aria-hidden': 'true', '[attr.transform]': "'translate(' + x() + ' 0)'" },
  template: `
    @if (yScale(); as scale) {
      <svg:g
        ngc-y-axis-ticks
        [scale]="scale"
        [orient]="yOrient()"
        [tickCount]="yAxisTickCount()"
        [tickValues]="ticks()"
        [trimTicks]="trimTicks()"
        [maxTickLength]="maxTickLength()"
        [tickFormatting]="tickFormatting()"
        [showGridLines]="showGridLines()"
        [gridLineWidth]="dims().width"
        [height]="dims().height"
        [referenceLines]="referenceLines()"
        [showRefLines]="showRefLines()"
        [showRefLabels]="showRefLabels()"
        (dimensionsChanged)="measured($event)"
      />
    }
    @if (showLabel() && labelText(); as label) {
      <svg:g
        chart-axis-label
        [orient]="yOrient()"
        [label]="label"
        [offset]="labelOffset()"
        [dims]="dims()"
      />
    }
  `,
})
export class NgcChartsYAxisComponent {
  readonly yScale = input<ChartScale>();
  readonly dims = input.required<ChartDimensions>();
  readonly trimTicks = input(true);
  readonly maxTickLength = input(16);
  readonly tickFormatting = input<ChartTickFormat>();
  readonly ticks = input<readonly ChartName[] | null>();
  readonly showGridLines = input(false);
  readonly showLabel = input(false);
  readonly labelText = input<string>();
  readonly yAxisTickCount = input<number>();
  readonly yOrient = input<'left' | 'right'>('left');
  readonly referenceLines = input<readonly ChartReferenceLine[] | null>();
  readonly showRefLines = input(false);
  readonly showRefLabels = input(false);
  readonly yAxisOffset = input(0);

  readonly dimensionsChanged = output<{ width: number }>();

  /**
   * Used for the title until the ticks report their first size.
   */
  private readonly width = signal(15);
  /**
   * The horizontal position of the whole axis. With an offset of 0 and a plot 300 px wide it is -5
   * on the left and 295 on the right. A larger offset moves the axis to the left on both sides.
   */
  protected readonly x = computed(() => {
    const gap = this.yAxisOffset() + 5;
    return this.yOrient() === 'left' ? -gap : this.dims().width - gap;
  });
  /**
   * The title adds its own distance to this. With labels 40 px wide it stands at -(40 + 30) = -70
   * on the left, and at 40 + 65 + 5 = 110 on the right, both counted from the axis.
   */
  protected readonly labelOffset = computed(() =>
    this.yOrient() === 'left' ? this.width() : this.width() + 65,
  );

  /**
   * Keeps the width for the title, then passes the same object on, so that the chart can react to
   * the room the labels take.
   */
  protected measured(size: { width: number }): void {
    this.width.set(size.width);
    this.dimensionsChanged.emit(size);
  }
}
