/*
 * Frames the drawing that a chart passes in as content, and adds a legend, a note for an empty
 * chart and a hidden table of values. `split` divides the width of `view` between drawing and
 * legend, and the type of scale decides which of the two legends appears. Events of the legend
 * with names are passed on unchanged, and its highlight comes from `activeEntries`, so the parent
 * holds that state. The table waits until the browser is idle, so that it doesn't delay the
 * drawing.
 */
import { Component, computed, input, output } from '@angular/core';

import type { ChartLegendOptions } from '#ui/display/charts/frame/axis-chart';
import {
  type ChartEntry,
  type ChartName,
  type ChartSeries,
  chartText,
} from '#ui/display/charts/frame/chart-data';
import { legendColumns } from '#ui/display/charts/frame/plot-area';
import { EntryLegendComponent } from './entry-legend-component';
import { FiguresComponent } from './figures-component';
import { ScaleLegendComponent } from './scale-legend-component';

/** The frame of all charts with axes: the drawing, and a legend beside or below it. */
@Component({
  selector: 'ngc-charts-chart',
  imports: [EntryLegendComponent, FiguresComponent, ScaleLegendComponent],
  host: {
    '[style.width.px]': 'view()[0]',
    '[class.is-below]': "legendOptions()?.position === 'below'",
    '[class.is-animated]': 'animations()',
  },
  template: `
    <svg
      [attr.width]="split().drawing"
      [attr.height]="view()[1]"
      [attr.viewBox]="'0 0 ' + split().drawing + ' ' + view()[1]"
    >
      <ng-content />
    </svg>
    @if (empty()) {
      <p>Ainda não há valores</p>
    }
    @if (showLegend() && legendOptions(); as options) {
      @if (options.scaleType === 'linear') {
        <chart-scale-legend
          [options]="options"
          [horizontal]="options.position === 'below'"
          [height]="view()[1]"
          [width]="split().legend"
        />
      } @else {
        <chart-entry-legend
          [options]="options"
          [horizontal]="options.position === 'below'"
          [activeEntries]="activeEntries()"
          [height]="view()[1]"
          [width]="split().legend"
          (labelClick)="legendLabelClick.emit($event)"
          (labelActivate)="legendLabelActivate.emit($event)"
          (labelDeactivate)="legendLabelDeactivate.emit($event)"
        />
      }
    }
    @if (data(); as data) {
      @defer (on idle) {
        <chart-figures [name]="name()" [data]="data" [nameFormatting]="nameFormatting()" />
      }
    }
  `,
  styleUrl: './ngc-charts-chart-component.scss',
})
export class NgcChartsChartComponent {
  /** What the values are, for screen readers: "Peso". */
  readonly name = input<string>();
  /**
   * Width and height in px. The width includes a legend at the right, while the height is that of
   * the drawing alone, so a legend below adds to it.
   */
  readonly view = input.required<readonly [number, number]>();
  readonly showLegend = input(false);
  /**
   * Needed along with `showLegend`: without the options no legend appears.
   */
  readonly legendOptions = input<ChartLegendOptions>();
  /**
   * Reaches just the legend with names; the one with a scale has no highlight.
   */
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly animations = input(true);
  /** Shows "Ainda não há valores". */
  readonly empty = input(false);
  /**
   * The values for screen readers, as a hidden table. For charts whose bars or points don't announce their own
   * values.
   */
  readonly data = input<readonly ChartSeries[]>();
  readonly nameFormatting = input<(name: ChartName) => string>(chartText);

  /**
   * These three outputs stay silent with a linear scale, whose legend has no buttons.
   */
  readonly legendLabelClick = output<ChartName>();
  readonly legendLabelActivate = output<ChartEntry>();
  readonly legendLabelDeactivate = output<ChartEntry>();

  /** The widths of the drawing and of the legend, in px. */
  protected readonly split = computed(() => {
    const [width] = this.view();
    const options = this.legendOptions();
    // The number of columns, out of 12, that the legend takes from the drawing. A hidden legend
    // takes none, so the drawing gets the full width.
    const columns = this.showLegend()
      ? legendColumns({ legendType: options?.scaleType, legendPosition: options?.position })
      : 0;
    // With 360 px and 2 columns, the drawing gets 360 * 10 / 12 = 300 and the legend 60. Both are
    // rounded down, so together they never exceed the width: 100 px give 83 and 16.
    const drawing = Math.floor((width * (12 - columns)) / 12);
    // A legend below the drawing is as wide as the drawing, instead of getting a share of the
    // columns.
    const below = !!options && options.position !== 'right';
    return { drawing, legend: below ? drawing : Math.floor((width * columns) / 12) };
  });
}
