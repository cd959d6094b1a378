import { Component, type OnChanges, computed, input, model, signal } from '@angular/core';
import { arc, pie } from 'd3-shape';

import { corLegivel } from '../../cor';
import { NgcChartsBarVertical2Component } from '../bar/ngc-charts-bar-vertical2-component';
import { type ChartDataItem, chartText } from '../frame/chart-data';
import { fillShares } from './fill-shares';

const PALETTE = [
  '#ff7904',
  '#001b36',
  '#ed1551',
  '#50cb8b',
  '#61149e',
  '#bed700',
  '#2f80ed',
  '#ff9800',
  '#ff5722',
  '#ff4514',
];

const slicePath = arc<{ startAngle: number; endAngle: number }>().innerRadius(32.5).outerRadius(50);

/** What each item is of the whole, as a doughnut or as bars. */
@Component({
  selector: 'custom-graph',
  imports: [NgcChartsBarVertical2Component],
  templateUrl: './custom-graph-component.html',
  styleUrl: './custom-graph-component.scss',
})
export class CustomGraphComponent implements OnChanges {
  readonly type = input('pie');
  /** The items get their percentage and colour written into `extra`. */
  readonly data = input<ChartDataItem[] | null>();
  readonly colors = input<string[] | null>();
  /** The slice whose percentage stands in the centre. */
  readonly selected = model<ChartDataItem | null>();

  protected readonly items = signal<readonly ChartDataItem[]>([]);
  protected readonly itemColors = computed(() =>
    this.items().map(({ name, extra }) => ({ name, value: extra?.color ?? '' })),
  );
  protected readonly slices = computed(() => {
    const items = this.items().filter(({ value }) => Number(value) > 0);
    const angles = pie<ChartDataItem>()
      .sort(null)
      .value(({ extra }) => parseFloat(extra?.percent ?? ''))(items);
    return angles.map((angle) => ({
      item: angle.data,
      path: slicePath(angle) ?? '',
      label: `${chartText(angle.data.name)}: ${chartText(angle.data.value)}, ${angle.data.extra?.percent}`,
    }));
  });
  protected readonly centre = computed(() => {
    const { percent = '', color = '#687368' } = this.selected()?.extra ?? {};
    return { percent, color: corLegivel(color) };
  });

  /** Before the rest of the page is drawn, which may show the same items. */
  ngOnChanges(): void {
    const items = this.data() ?? [];
    fillShares(items, this.colors()?.length ? this.colors()! : PALETTE);
    this.items.set([...items]);
  }

  protected selectByName(bar: unknown): void {
    const { name } = bar as ChartDataItem;
    this.selected.set(this.items().find((item) => item.name === name));
  }
}
