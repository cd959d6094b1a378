/*
 * Turns the items of a chart into the shapes of its bars, and reports which bar the user points
 * at, presses or reaches with the keys. Items and scales go through `barsOf` into `bars`, from
 * which the shapes, columns, labels and spoken text are computed. A choice goes out through
 * `enter` as `deactivate` and `activate`, but the highlight itself is read from `activeEntries`.
 * The parent therefore has to pass the new entries back, or the highlighted bar and the starting
 * point of the arrow keys don't move.
 */
import {
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import {
  type ChartDataItem,
  type ChartEntry,
  chartText,
  nameKey,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { newChartElementId } from '#ui/display/charts/frame/new-chart-element-id';
import { placeAfterKey } from '#ui/display/charts/frame/place-after-key';
import { SvgReferences } from '#ui/display/charts/frame/svg-references';
import { type ChartBar, barPath, chartBars, spokenBar } from './bar-geometry';
import { figuresWidth, letterScale } from './letters';

/**
 * The most bars that are drawn as separate shapes. With a gradient, more bars become one shape: those of a
 * whole year would take too long to draw.
 */
const SEPARATE = 62;

/**
 * One path to draw. It can hold a single bar or, after merging in `shapesOf`, a whole series.
 */
interface Shape {
  path: string;
  active: boolean;
  /** The colour, if the chart has no gradient. */
  fill?: string;
}

/** The bars of a chart. The pointer and the arrow keys choose one of them. */
@Component({
  selector: 'g[ngc-charts-series-vertical]',
  templateUrl: './ngc-charts-series-vertical-component.html',
  styleUrl: './ngc-charts-series-vertical-component.scss',
})
export class NgcChartsSeriesVerticalComponent {
  /** What the values are, for screen readers: "Peso". */
  readonly name = input<string>();
  readonly series = input.required<readonly ChartDataItem[]>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly colors = input.required<ChartColors>();
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly todosAtivo = input(false);
  /** Draws the lower value of a blood pressure over the upper one. */
  readonly pressaoArterial = input(false);
  /** The values are percentages: behind each bar a full column shows 100 %. */
  readonly eficiencia = input(false);
  /** Colour of the columns behind the bars. */
  readonly colorFundo = input<string | null>();
  readonly gradient = input(false);
  readonly roundEdges = input(true);
  readonly noBarWhenZero = input(true);
  readonly showDataLabel = input(false);
  /**
   * Without this function, or if it gives no text, the label falls back to `chartText`.
   */
  readonly dataLabelFormatting = input<(value: number) => string>();

  readonly select = output<ChartDataItem>();
  readonly activate = output<ChartDataItem>();
  readonly deactivate = output<ChartDataItem>();

  protected readonly references = inject(SvgReferences);
  private readonly area = viewChild<ElementRef<SVGRectElement>>('area');
  /**
   * The item last reported by `activate`. It is kept apart from `activeEntries`, which the parent
   * can change without any pointer or key.
   */
  private entered?: ChartDataItem;

  protected readonly gradid = `grad-bar-${newChartElementId()}`;
  /**
   * Spreads the colours evenly in percent: three colours stand at 0, 50 and 100. A single colour
   * gets 100, because 0 / 0 would give `NaN`.
   */
  protected readonly stops = computed(() => {
    const { list } = this.colors();
    const last = list.length - 1;
    return list.map((color, i) => ({ color, offset: last ? (i / last) * 100 : 100 }));
  });
  protected readonly width = computed(() => this.xScale().range[1]);
  /**
   * The y range runs from the bottom of the plot to the top, so its first end is the height.
   */
  protected readonly height = computed(() => this.yScale().range[0]);

  protected readonly bars = computed(() => this.barsOf(({ value }) => value));
  /**
   * Has to keep the order of `bars`, because `spoken` takes the upper and the lower value of a day
   * from the same index.
   */
  private readonly lowerBars = computed(() =>
    this.pressaoArterial() ? this.barsOf(({ extra }) => extra?.pressaoDiastolica) : [],
  );
  /**
   * The columns reach over the full height whatever the value is, and are joined into one path, so
   * that many bars still need one element.
   */
  protected readonly columns = computed(() =>
    this.bars()
      .map(({ x, width }) => barPath(x, 0, width, this.height(), this.roundEdges()))
      .join(''),
  );

  /** The highlighted bars. */
  private readonly chosen = computed(() =>
    this.bars().filter(({ data }) => this.activeEntries().some((entry) => isSame(entry, data))),
  );
  /**
   * The place of the first highlighted bar, or -1 if there is none. `onKeydown` uses it as an
   * index into `series`, so bars and items must stay in the same order.
   */
  protected readonly current = computed(() => this.bars().indexOf(this.chosen()[0]));
  protected readonly spoken = computed(() => {
    const index = this.current();
    return index < 0 ? null : spokenBar(this.bars()[index], this.lowerBars()[index]);
  });

  /** Whether one gradient covers the whole plot. Otherwise each bar has its own, from bottom to top. */
  protected readonly wholePlot = computed(
    () => this.colors().scaleType === 'linear' || this.bars().length > SEPARATE,
  );
  /**
   * The order matters, since SVG paints later shapes over earlier ones. Without blood pressure, a
   * highlighted bar comes a second time as active, on top of its plain shape. With blood pressure,
   * the lower bars come last and count as active, while the upper ones stay plain.
   */
  protected readonly shapes = computed<Shape[]>(() => [
    ...this.shapesOf(this.bars(), this.todosAtivo() && !this.pressaoArterial()),
    ...(this.pressaoArterial() ? [] : this.chosen().map((bar) => this.shapeOf(bar, true))),
    ...this.shapesOf(this.lowerBars(), true),
  ]);
  protected readonly labels = computed(() => (this.showDataLabel() ? this.freeLabels() : []));

  protected onPointer(event: PointerEvent): void {
    const item = this.itemAt(event);
    // Compares the item itself, so that moving the pointer within one bar doesn't emit the same
    // pair of events again and again.
    if (item !== this.entered) this.enter(item);
  }

  protected onClick(event: MouseEvent): void {
    const item = this.itemAt(event);
    if (item) this.select.emit(item);
  }

  protected onFocus(): void {
    // Gives the keys a bar to start from, the last one, unless something is already highlighted.
    // For an empty series the item is `undefined`, and nothing is emitted.
    if (!this.entered && this.current() < 0) this.enter(this.series().at(-1));
  }

  protected onKeydown(event: KeyboardEvent): void {
    const items = this.series();
    const current = items[this.current()];
    // A defined place means that the key moves the choice. Enter and the space bar select the
    // current item, and any other key returns early, so that the browser still handles it.
    const place = placeAfterKey(event.key, this.current(), items.length - 1);
    if (place !== undefined) this.enter(items[place]);
    else if (event.key !== 'Enter' && event.key !== ' ') return;
    else if (current) this.select.emit(current);
    // Keeps the handled keys from scrolling the page. This also covers Enter and the space bar
    // when no bar is highlighted.
    event.preventDefault();
  }

  /**
   * Leaves the old item before it enters the new one, so a parent that clears its highlight on
   * `deactivate` doesn't clear the new one. Without an item it just leaves.
   */
  protected enter(item?: ChartDataItem): void {
    if (this.entered) this.deactivate.emit(this.entered);
    this.entered = item;
    if (item) this.activate.emit(item);
  }

  /** The bar under the pointer, or the nearest one. */
  private itemAt({ clientX }: MouseEvent): ChartDataItem | undefined {
    const { left = 0, width = 0 } = this.area()?.nativeElement.getBoundingClientRect() ?? {};
    // Converts from screen pixels to the units of the plot. If the area is 180 px wide on screen
    // and the plot 360, a pointer 45 px from the left gives 90. An area without width gives 0
    // instead of dividing by 0.
    const x = width ? ((clientX - left) / width) * this.width() : 0;
    const away = (bar: { x: number; width: number }) => Math.abs(bar.x + bar.width / 2 - x);
    const [first, ...others] = this.bars();
    // At equal distance the earlier bar stays, because a later one has to be strictly nearer.
    // Without bars the result is `undefined`.
    return others.reduce((near, bar) => (away(bar) < away(near) ? bar : near), first)?.data;
  }

  /**
   * `read` picks the number that sets the height, so upper and lower values share scales, edges
   * and the rule for zero.
   */
  private barsOf(read: (item: ChartDataItem) => unknown): ChartBar[] {
    return chartBars(this.series(), this.xScale(), this.yScale(), {
      round: this.roundEdges(),
      noBarWhenZero: this.noBarWhenZero(),
      read,
    });
  }

  private shapesOf(bars: readonly ChartBar[], active: boolean): Shape[] {
    const shapes = bars.map((bar) => this.shapeOf(bar, active));
    // Bars are merged just with a gradient, since otherwise each may have a colour of its own,
    // which one path can't show. With a gradient, 62 bars stay 62 shapes and 63 become one.
    if (bars.length <= SEPARATE || !this.gradient()) return shapes;
    return [{ path: shapes.map(({ path }) => path).join(''), active }];
  }

  private shapeOf({ path, label }: ChartBar, active: boolean): Shape {
    return { path, active, fill: this.gradient() ? undefined : this.colors().of(label) };
  }

  /** The values above the bars. Leaves out those that would overlap the one before. */
  private freeLabels() {
    const letters = letterScale();
    // Where the last label ends, plus a gap of 2. It starts at `-Infinity`, so the first label has
    // room wherever it stands.
    let taken = -Infinity;
    return this.bars().flatMap((bar) => {
      const text = this.dataLabelFormatting()?.(bar.value) ?? chartText(bar.value);
      const x = bar.x + bar.width / 2;
      const half = (figuresWidth(text) * letters) / 2;
      // With labels 20 wide, one centred at 20 takes the room up to 32. The next, centred at 40,
      // would begin at 30 and is left out; one at 60 begins at 50 and stays. A label that is left
      // out doesn't move `taken`.
      if (x - half < taken) return [];
      taken = x + half + 2;
      // The text of a negative value goes below its bar, lowered by the size of the letters;
      // otherwise it stands 4 above the bar.
      return { text, x, y: bar.value < 0 ? bar.y + bar.height + 12 * letters : bar.y - 4 };
    });
  }
}

/**
 * Compares keys instead of objects, so an entry still matches after the items were built anew. Two
 * entries without a series count as the same series.
 */
function isSame(a: ChartEntry, b: ChartEntry): boolean {
  return nameKey(a.name) === nameKey(b.name) && a.series === b.series;
}
