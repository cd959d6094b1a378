import {
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import type { ChartColors } from '../frame/chart-colors';
import { type ChartDataItem, type ChartEntry, chartText } from '../frame/chart-data';
import type { ChartScale } from '../frame/chart-scales';
import { newChartElementId } from '../frame/new-chart-element-id';
import { SvgReferences } from '../frame/svg-references';
import { barPath, chartBars } from './bar-geometry';
import { figuresWidth, letterScale } from './letters';

/**
 * The bars of a chart: a list to choose from, by pointer or by the arrow keys. A year has hundreds
 * of them, so each is a single element, and one area below them all catches the pointer.
 */
@Component({
  selector: 'g[ngc-charts-series-vertical]',
  templateUrl: './ngc-charts-series-vertical-component.html',
  styleUrl: './ngc-charts-series-vertical-component.scss',
})
export class NgcChartsSeriesVerticalComponent {
  readonly series = input.required<readonly ChartDataItem[]>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly todosAtivo = input(false);
  /** Lays the lower value of each measure over the upper one. */
  readonly pressaoArterial = input(false);
  /** The values are percentages: each is read against its whole column. */
  readonly eficiencia = input(false);
  /** The columns behind the bars. */
  readonly colorFundo = input<string | null>();
  readonly gradient = input(false);
  readonly roundEdges = input(true);
  readonly animations = input(true);
  readonly noBarWhenZero = input(true);
  readonly showDataLabel = input(false);
  readonly dataLabelFormatting = input<(value: number) => string>();

  readonly select = output<ChartDataItem>();
  readonly activate = output<ChartDataItem>();
  readonly deactivate = output<ChartDataItem>();

  protected readonly references = inject(SvgReferences);
  private readonly area = viewChild<ElementRef<SVGRectElement>>('area');
  private entered?: ChartDataItem;

  protected readonly gradid = `grad-bar-${newChartElementId()}`;
  protected readonly currentId = newChartElementId();
  protected readonly stops = computed(() => {
    const { list } = this.colors();
    const last = list.length - 1;
    return list.map((color, i) => ({ color, offset: last ? (i / last) * 100 : 100 }));
  });
  protected readonly width = computed(() => this.xScale().range[1]);
  protected readonly height = computed(() => this.yScale().range[0]);

  protected readonly bars = computed(() => {
    const lower = this.lowerBars();
    return chartBars(this.series(), this.xScale(), this.yScale()).map((bar, i) => ({
      ...bar,
      path: this.pathOf(bar),
      fill: this.gradient() ? null : this.colors().of(bar.label),
      // Both values of a measure are heard together.
      ariaLabel: lower[i]?.value ? `${bar.ariaLabel}/${chartText(lower[i].value)}` : bar.ariaLabel,
    }));
  });
  protected readonly lowerBars = computed(() => {
    if (!this.pressaoArterial()) return [];
    const lower = ({ extra }: ChartDataItem) => extra?.pressaoDiastolica;
    return chartBars(this.series(), this.xScale(), this.yScale(), lower).map((bar) => ({
      ...bar,
      path: this.pathOf(bar),
    }));
  });
  protected readonly columns = computed(() =>
    this.bars()
      .map((bar) => barPath({ ...bar, value: 1, y: 0, height: this.height() }, this.roundEdges()))
      .join(''),
  );
  /** Which bars are highlighted. */
  protected readonly chosen = computed(() => {
    const names = this.activeEntries().map(entryKey);
    return new Set(this.series().filter((item) => names.includes(entryKey(item))));
  });
  protected readonly current = computed(() =>
    this.bars().find(({ data }) => this.chosen().has(data)),
  );
  protected readonly labels = computed(() => (this.showDataLabel() ? this.freeLabels() : []));

  protected onPointer(event: PointerEvent): void {
    const item = this.itemAt(event);
    if (item !== this.entered) this.enter(item);
  }

  protected onClick(event: MouseEvent): void {
    // A screen reader presses the bar itself.
    const options = [
      ...((event.currentTarget as Element).querySelectorAll('[role="option"]') ?? []),
    ];
    const pressed = this.series()[options.indexOf(event.target as Element)] ?? this.itemAt(event);
    if (!pressed) return;
    if (pressed !== this.entered) this.enter(pressed);
    this.select.emit(pressed);
  }

  protected onKeydown(event: KeyboardEvent): void {
    const items = this.series();
    const index = items.findIndex((item) => item === this.current()?.data);
    const places: Record<string, number> = {
      ArrowLeft: Math.max(0, index - 1),
      ArrowRight: Math.min(items.length - 1, index + 1),
      Home: 0,
      End: items.length - 1,
    };
    if (event.key in places) this.enter(items[places[event.key]]);
    else if (event.key !== 'Enter' && event.key !== ' ') return;
    else if (items[index]) this.select.emit(items[index]);
    event.preventDefault();
  }

  protected enter(item?: ChartDataItem): void {
    if (this.entered) this.deactivate.emit(this.entered);
    this.entered = item;
    if (item) this.activate.emit(item);
  }

  /** The bar in whose column, or nearest to it, the pointer is. */
  private itemAt({ clientX }: MouseEvent): ChartDataItem | undefined {
    const { left = 0, width = 0 } = this.area()?.nativeElement.getBoundingClientRect() ?? {};
    const x = width ? ((clientX - left) / width) * this.width() : 0;
    const away = (bar: { x: number; width: number }) => Math.abs(bar.x + bar.width / 2 - x);
    const [first, ...others] = this.bars();
    return others.reduce((near, bar) => (away(bar) < away(near) ? bar : near), first)?.data;
  }

  private pathOf(bar: Parameters<typeof barPath>[0]): string {
    return bar.value || !this.noBarWhenZero() ? barPath(bar, this.roundEdges()) : '';
  }

  /** The values over the bars, without those that would run into the one before. */
  private freeLabels() {
    const letters = letterScale();
    let taken = -Infinity;
    return this.bars().flatMap((bar) => {
      const text = this.dataLabelFormatting()?.(bar.value) ?? chartText(bar.value);
      const x = bar.x + bar.width / 2;
      const half = (figuresWidth(text) * letters) / 2;
      if (x - half < taken) return [];
      taken = x + half + 2;
      return { text, x, y: bar.value < 0 ? bar.y + bar.height + 12 * letters : bar.y - 4 };
    });
  }
}

function entryKey({ name, series }: ChartEntry): string {
  return JSON.stringify([name, series]);
}
