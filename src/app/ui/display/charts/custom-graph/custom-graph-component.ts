import {
  Component,
  type OnChanges,
  type SimpleChanges,
  computed,
  input,
  model,
  signal,
} from '@angular/core';

import { NgcChartsBarVertical2Component } from '#ui/display/charts/bar/ngc-charts-bar-vertical2-component';
import { type ChartDataItem, chartText } from '#ui/display/charts/frame/chart-data';
import { corLegivel } from '#ui/display/cor';
import { fillShares } from './fill-shares';
import { slicePath } from './slice-path';

/** The colours for the items, in this order, unless `colors` is set. */
export const PALETTE = [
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

/** Shows the share of each item in the whole, as a doughnut or as bars. */
@Component({
  selector: 'custom-graph',
  imports: [NgcChartsBarVertical2Component],
  templateUrl: './custom-graph-component.html',
  styleUrl: './custom-graph-component.scss',
})
export class CustomGraphComponent implements OnChanges {
  readonly type = input('pie');
  /**
   * The items. This component writes their percentage and colour into `extra`, so that the page can show them
   * too.
   */
  readonly data = input<ChartDataItem[] | null>();
  readonly colors = input<string[] | null>();
  /** The chosen item, whose percentage stands in the centre. */
  readonly selected = model<ChartDataItem>();

  protected readonly items = signal<readonly ChartDataItem[]>([]);
  protected readonly itemColors = computed(() =>
    this.items().map(({ name, extra }) => ({ name, value: extra?.color ?? '' })),
  );
  protected readonly slices = computed(() => {
    const items = this.items().filter(({ value }) => Number(value) > 0);
    // Divide by the largest value first: the sum of very large numbers would be `Infinity`.
    const largest = Math.max(...items.map(({ value }) => Number(value)));
    const sizes = items.map(({ value }) => Number(value) / largest);
    const total = sizes.reduce((sum, size) => sum + size, 0);
    let end = 0;
    return items.map((item, i) => {
      const start = end;
      end += sizes[i] / total;
      const label = `${chartText(item.name)}: ${chartText(item.value)}, ${item.extra?.percent}`;
      return { item, path: slicePath(start, end), label };
    });
  });
  /** The chosen item. Among new items, the one with the same name. */
  protected readonly chosen = computed(() => {
    const selected = this.selected();
    const items = this.items();
    return (
      items.find((item) => item === selected) ?? items.find(({ name }) => name === selected?.name)
    );
  });
  protected readonly centre = computed(() => {
    const { percent = '', color = '#687368' } = this.chosen()?.extra ?? {};
    return { percent, color: corLegivel(color) };
  });

  /**
   * In `ngOnChanges`, not in an effect: the page may show the percentages of the same items further down, and
   * needs them in the same change detection.
   */
  ngOnChanges({ data, colors }: SimpleChanges): void {
    if (!data && !colors) return;
    const items = (this.data() ?? []).filter((item) => item != null);
    const own = this.colors() ?? [];
    fillShares(items, own.length ? own : PALETTE);
    this.items.set(items);
  }

  protected selectByName(bar: unknown): void {
    const { name } = bar as ChartDataItem;
    this.selected.set(this.items().find((item) => item.name === name));
  }
}
