import { Component, input, output, signal } from '@angular/core';

import type { ChartTickFormat } from '#ui/display/charts/frame/axis-chart';
import type {
  ChartDataItem,
  ChartDimensions,
  ChartEntry,
  ChartName,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { AxisLabelComponent } from './axis-label-component';
import { NgcXAxisTicksComponent } from './ngc-x-axis-ticks-component';

/** The axis below a plot. Hidden from screen readers, which get the values from the chart. */
@Component({
  selector: 'g[ngc-charts-x-axis]',
  imports: [AxisLabelComponent, NgcXAxisTicksComponent],
  host: {
    'aria-hidden': 'true',
    '[attr.transform]': "'translate(0 ' + (xAxisOffset() + 5 + dims().height) + ')'",
  },
  template: `
    @if (xScale(); as scale) {
      <svg:g
        ngc-x-axis-ticks
        [scale]="scale"
        [tickCount]="xAxisTickCount()"
        [tickValues]="ticks()"
        [trimTicks]="trimTicks()"
        [maxTickLength]="maxTickLength()"
        [tickFormatting]="tickFormatting()"
        [showGridLines]="showGridLines()"
        [gridLineHeight]="dims().height"
        [width]="dims().width"
        [rotateTicks]="rotateTicks()"
        [results]="results()"
        [ativo]="ativo()"
        [xAxisColor]="xAxisColor()"
        [possuiMarcador]="possuiMarcador()"
        (dimensionsChanged)="measured($event)"
      />
    }
    @if (showLabel() && labelText(); as label) {
      <svg:g
        chart-axis-label
        orient="bottom"
        [label]="label"
        [offset]="height() + 30"
        [dims]="dims()"
      />
    }
  `,
})
export class NgcChartsXAxisComponent {
  readonly xScale = input<ChartScale>();
  readonly dims = input.required<ChartDimensions>();
  readonly trimTicks = input(true);
  readonly rotateTicks = input(true);
  readonly maxTickLength = input(16);
  readonly tickFormatting = input<ChartTickFormat>();
  readonly showGridLines = input(false);
  readonly showLabel = input(false);
  readonly labelText = input<string>();
  readonly ticks = input<readonly ChartName[] | null>();
  readonly xAxisTickCount = input<number>();
  /** Additional room between plot and axis, for the value labels of negative bars. */
  readonly xAxisOffset = input(0);
  /** The chart's points: they hold the second line of each label. */
  readonly results = input<readonly ChartDataItem[]>([]);
  readonly ativo = input<ChartEntry | null>();
  /** The colour of the highlighted label. Without it no label is highlighted. */
  readonly xAxisColor = input<string>();
  readonly possuiMarcador = input(false);

  readonly dimensionsChanged = output<{ height: number }>();

  protected readonly height = signal(0);

  protected measured(size: { height: number }): void {
    this.height.set(size.height);
    this.dimensionsChanged.emit(size);
  }
}
