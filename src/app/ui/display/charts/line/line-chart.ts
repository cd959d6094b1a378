import {
  afterNextRender,
  computed,
  contentChild,
  Directive,
  ElementRef,
  inject,
  Injector,
  input,
  signal,
  type TemplateRef,
} from '@angular/core';

import type { ChartReferenceLine } from '#ui/display/charts/axes/ngc-y-axis-ticks-component';
import { AxisChart } from '#ui/display/charts/frame/axis-chart';
import {
  type ChartEntry,
  type ChartName,
  type ChartSeries,
  chartNumber,
  chartText,
  nameKey,
} from '#ui/display/charts/frame/chart-data';
import { linearScale, pointScale } from '#ui/display/charts/frame/chart-scales';
import type { ChartMargin } from '#ui/display/charts/frame/plot-area';
import { timeScale } from '#ui/display/charts/frame/time-scale';
import { type ChartCurve, straight } from './chart-paths';

const MARGIN: ChartMargin = [10, 20, 10, 20];
/** The height of a strip below the plot that `timeline` keeps free. */
const TIMELINE = 50 + 10 + MARGIN[2];

/** Base of both line charts, whose lines share the x axis. */
@Directive()
export abstract class LineChart extends AxisChart<ChartSeries> {
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Lets the y axis begin at the lowest value. Otherwise it always includes 0. */
  readonly autoScale = input(false);
  readonly timeline = input(false);
  /** Accepted, without effect: pages set this on all charts, but lines have no gradient. */
  readonly gradient = input<boolean>();
  readonly curve = input<ChartCurve>(straight);
  readonly rangeFillOpacity = input<number>();
  readonly xAxisTicks = input<readonly ChartName[] | null>();
  /** Switches off the tooltip that lists the values of all series at one x value. */
  readonly tooltipSeriesDisabled = input(true);
  readonly showRefLines = input(false);
  readonly showRefLabels = input(false);
  readonly referenceLines = input<readonly ChartReferenceLine[] | null>();
  readonly xScaleMin = input<number | Date>();
  readonly xScaleMax = input<number | Date>();

  protected readonly tooltipTemplate =
    contentChild<TemplateRef<{ model: unknown }>>('tooltipTemplate');
  protected readonly seriesTooltipTemplate =
    contentChild<TemplateRef<{ model: unknown }>>('seriesTooltipTemplate');

  protected readonly margin = signal(MARGIN);
  protected readonly hovered = signal<ChartName | undefined>(undefined);

  /** Formats names for tooltips and screen readers. */
  protected readonly nameFormatting = computed(() => this.xAxisTickFormatting() ?? chartText);

  protected readonly plot = computed(() => {
    const dims = this.dims();
    return this.timeline() ? { ...dims, height: Math.max(0, dims.height - TIMELINE) } : dims;
  });

  /**
   * The series without points whose name is missing or not a valid date or number: they have no place on the x
   * axis.
   */
  protected readonly series = computed(() =>
    this.items().map(({ name, series }) => ({
      name,
      series: (series ?? []).filter((point) => hasPlace(point.name)),
    })),
  );
  private readonly points = computed(() => this.series().flatMap(({ series }) => series));

  private readonly names = computed(() => [
    ...new Map(this.points().map(({ name }) => [nameKey(name), name])).values(),
  ]);
  protected readonly scaleType = computed(() => {
    const names = this.names();
    if (!names.length) return 'ordinal';
    if (names.every((name) => name instanceof Date)) return 'time';
    return names.every((name) => typeof name === 'number') ? 'linear' : 'ordinal';
  });

  /** The distinct x values, from left to right. */
  protected readonly xSet = computed(() =>
    this.scaleType() === 'ordinal'
      ? this.names()
      : [...this.names()].sort((a, b) => Number(a) - Number(b)),
  );

  protected readonly xScale = computed(() => {
    const names = this.xSet();
    const range = [0, this.plot().width] as const;
    if (this.scaleType() === 'ordinal') return pointScale(names, range, 0.1);
    const from = Number(this.xScaleMin() || names[0]);
    const to = Number(this.xScaleMax() || names.at(-1));
    return this.scaleType() === 'time'
      ? timeScale([new Date(from), new Date(to)], range)
      : linearScale([from, to], range, this.roundDomains());
  });

  private readonly yDomain = computed(() => {
    const values = this.points().flatMap(({ value, min, max }) => [value, min, max]);
    const numbers = values.map(chartNumber).filter((value) => value !== undefined);
    if (!this.autoScale() || !numbers.length) numbers.push(0);
    const smallest = numbers.reduce((a, b) => Math.min(a, b));
    const largest = numbers.reduce((a, b) => Math.max(a, b));
    const [from, to] = [this.yScaleMin() || smallest, this.yScaleMax() || largest];
    // A fixed `yScaleMin` above all values, or `yScaleMax` below them, would turn the chart upside down.
    return [Math.min(from, to), Math.max(from, to)] as const;
  });

  protected readonly yScale = computed(() =>
    linearScale(this.yDomain(), [this.plot().height, 0], this.roundDomains()),
  );

  protected readonly hasRange = computed(() =>
    this.points().some(({ min, max }) => min != null || max != null),
  );

  protected readonly colorDomain = computed<readonly ChartName[]>(() =>
    this.schemeType() === 'ordinal' ? this.series().map(({ name }) => name) : this.yDomain(),
  );

  protected hover(name: ChartName | undefined): void {
    this.hovered.set(name);
    this.deactivateAll();
  }

  protected activateEntry(entry: ChartEntry): void {
    this.deactivateAll();
    this.active.set([entry]);
    this.activate.emit({ value: entry, entries: [entry] });
  }

  protected deactivateEntry(entry: ChartEntry): void {
    this.active.update((entries) =>
      entries.filter(({ name, value }) => name !== entry.name || value !== entry.value),
    );
    this.deactivate.emit({ value: entry, entries: [...this.active()] });
  }

  protected leave(event: FocusEvent, layer: Element): void {
    if (!layer.contains(event.relatedTarget as Node | null)) this.hover(undefined);
  }

  /** Focuses the nearest point: a finger rarely hits one exactly. */
  protected press({ clientY }: MouseEvent): void {
    const distance = (circle: Element) => {
      const { top, height } = circle.getBoundingClientRect();
      return Math.abs(top + height / 2 - clientY);
    };
    const focusNearest = () => {
      const circles = [...this.element.querySelectorAll<SVGElement>('[ngc-charts-circle]')];
      circles.sort((a, b) => distance(a) - distance(b))[0]?.focus({ preventScroll: true });
    };
    afterNextRender({ read: focusNearest }, { injector: this.injector });
  }

  private deactivateAll(): void {
    const entries = this.active();
    if (!entries.length) return;
    this.active.set([]);
    entries.forEach((value) => this.deactivate.emit({ value, entries: [] }));
  }
}

function hasPlace(name: unknown): boolean {
  const key = nameKey(name);
  return typeof key === 'number' ? Number.isFinite(key) : key != null;
}
