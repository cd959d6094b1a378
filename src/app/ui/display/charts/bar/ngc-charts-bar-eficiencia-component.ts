/*
 * Keeps the highlighted bars in the inherited `active` signal and reports each change with the
 * entries that remain. The signal is updated before the event is emitted, so listeners get the new
 * state, as a copy.
 */
import { Component } from '@angular/core';

import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { BarChart } from './bar-chart';
import { BAR_CHART_PARTS } from './bar-chart-parts';

/** A bar chart without a balloon, whose bars are highlighted under the pointer. */
@Component({
  selector: 'ngc-charts-bar-eficiencia',
  imports: [BAR_CHART_PARTS],
  templateUrl: './bar-chart.html',
  styleUrl: './bar-chart.scss',
})
export class NgcChartsBarEficienciaComponent extends BarChart {
  protected readonly headroom = 10;

  protected enter(item: ChartDataItem | undefined): void {
    // A bar that is already highlighted is neither added twice nor reported again.
    if (!item || this.active().some((entry) => isSame(entry, item))) return;
    this.active.update((entries) => [item, ...entries]);
    this.activate.emit({ value: item, entries: [...this.active()] });
  }

  protected leave(item: ChartDataItem | undefined): void {
    if (!item) return;
    this.active.update((entries) => entries.filter((entry) => !isSame(entry, item)));
    this.deactivate.emit({ value: item, entries: [...this.active()] });
  }
}

/**
 * Compares contents, not references, so an equal copy of a result counts as the same bar.
 */
function isSame(a: Partial<ChartDataItem>, b: ChartDataItem): boolean {
  return a.name === b.name && a.value === b.value && a.series === b.series;
}
