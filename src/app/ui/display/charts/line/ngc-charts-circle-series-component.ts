/*
 * Draws at most one circle for a series, on the point whose name matches `visibleValue`. The
 * points are computed from the data and the two scales, `circles` picks and describes the matching
 * one, and the template draws it with its tooltip. While the pointer is on the circle, `entered`
 * adds a bar from it down to the bottom of the plot. Entering and leaving are also emitted with
 * the name of the series, and `activeEntries` brings the highlighted names back in.
 */
import { Component, computed, input, linkedSignal, output, type TemplateRef } from '@angular/core';

import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import {
  type ChartDataItem,
  type ChartEntry,
  type ChartName,
  type ChartSeries,
  chartText,
  nameKey,
} from '#ui/display/charts/frame/chart-data';
import { type ChartScale, inPlot } from '#ui/display/charts/frame/chart-scales';
import { NgcTooltipDirective } from '#ui/display/charts/tooltip/ngc-tooltip-directive';
import { circleTooltip } from './circle-tooltip';
import { NgcChartsCircleComponent } from './ngc-charts-circle-component';
import { colorOf, highlight, seriesPoints } from './series-points';

/** The filled circle with a tooltip on the point of a series that the member points at. */
@Component({
  selector: 'g[ngc-charts-circle-series]',
  imports: [NgcChartsCircleComponent, NgcTooltipDirective],
  template: `
    @for (circle of circles(); track circle.x) {
      @if (entered()) {
        <svg:line
          class="tooltip-bar"
          [style.stroke]="circle.color"
          [attr.x1]="circle.x"
          [attr.x2]="circle.x"
          [attr.y1]="circle.y"
          [attr.y2]="bottom()"
        />
      }
      <svg:g
        ngc-charts-circle
        ngc-tooltip
        class="circle"
        [class.active]="active()"
        [cx]="circle.x"
        [cy]="circle.y"
        [r]="3"
        [fill]="circle.color"
        [data]="circle.value"
        [classNames]="'circle-data-' + circle.index"
        [pointerEvents]="circle.value === 0 ? 'none' : 'all'"
        [attr.aria-label]="circle.label"
        [tooltipTitle]="tooltipTemplate() ? '' : circle.tooltip"
        [tooltipTemplate]="tooltipTemplate()"
        [tooltipContext]="circle.data"
        [tooltipColor]="circle.color"
        [tooltipDisabled]="tooltipDisabled()"
        [tooltipSpacing]="14"
        tooltipType="tooltip"
        tooltipCssClass="mytooltip"
        (select)="select.emit(circle.data)"
        (activate)="enter()"
        (deactivate)="leave()"
      />
    }
  `,
  styleUrl: './circle.scss',
})
export class NgcChartsCircleSeriesComponent {
  readonly data = input.required<ChartSeries>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();
  /** The x value next to the pointer. */
  readonly visibleValue = input<ChartName>();
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly tooltipDisabled = input(false);
  /**
   * If given, the template binding empties the tooltip title, because a title would be shown
   * instead of the template.
   */
  readonly tooltipTemplate = input<TemplateRef<{ model: unknown }>>();
  /**
   * Formats the name for label and tooltip only. The point is found by its raw name through
   * `nameKey`.
   */
  readonly nameFormatting = input<(name: ChartName) => string>(chartText);

  readonly select = output<ChartDataItem>();
  readonly activate = output<ChartEntry>();
  readonly deactivate = output<ChartEntry>();

  protected readonly bottom = computed(() => this.yScale().range[0]);
  protected readonly active = computed(
    () => highlight(this.data(), this.activeEntries()) === 'active',
  );

  /**
   * Kept apart from `circles`, so that a new `visibleValue` only searches the points and does not
   * compute and sort them again.
   */
  private readonly points = computed(() => seriesPoints(this.data(), this.xScale(), this.yScale()));

  /** The circle to draw, if any. The list makes Angular create a new circle and tooltip for each point. */
  protected readonly circles = computed(() => {
    const visible = this.visibleValue();
    const point =
      visible && this.points().find(({ item }) => nameKey(item.name) === nameKey(visible));
    // No circle if the series has no value at this name, or if the point lies outside the plot,
    // for example below a given minimum of the y axis.
    if (!point || !inPlot(this.yScale(), point.y)) return [];
    const series = this.data().name;
    const name = this.nameFormatting()(point.item.name);
    return [
      {
        ...point,
        color: colorOf(this.colors(), this.data(), point.value),
        data: { ...point.item, series },
        label: `${chartText(series)}, ${name}: ${chartText(point.value)}`,
        tooltip: circleTooltip(series, name, point),
      },
    ];
  });

  /** Whether the pointer is on the circle. False again for each new circle. */
  protected readonly entered = linkedSignal({
    source: this.circles,
    // `circles` returns a new array on each run, so each run resets this. It must not read
    // `activeEntries`: `enter` may change those through the parent, and the bar would vanish as
    // soon as it appeared.
    computation: () => false,
  });

  /**
   * Emits the series name alone, since `highlight` compares entries by name.
   */
  protected enter(): void {
    this.entered.set(true);
    this.activate.emit({ name: this.data().name });
  }

  protected leave(): void {
    this.entered.set(false);
    this.deactivate.emit({ name: this.data().name });
  }
}
