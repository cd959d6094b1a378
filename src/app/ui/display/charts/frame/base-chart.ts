import {
  afterNextRender,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

import type {
  ChartCustomColors,
  ChartDataItem,
  ChartEntry,
  ChartName,
  ChartScheme,
  ChartSchemeType,
  ChartSeries,
} from './chart-data';

const DEFAULT_SIZE = [600, 400] as const;

/** Base of all charts: it copies the data, measures the room, and holds the inputs for the colours. */
@Directive()
export abstract class BaseChart<T extends ChartDataItem | ChartSeries> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly results = input<readonly T[] | null>();
  /** Width and height in px. Without them the chart fills its parent. */
  readonly view = input<readonly [number, number] | null>();
  readonly scheme = input<ChartScheme>('cool');
  readonly schemeType = input<ChartSchemeType>('ordinal');
  readonly customColors = input<ChartCustomColors | null>();
  readonly animations = input(true);

  /** Emits what the member has tapped: a point, or the name of a legend entry. */
  readonly select = output<ChartEntry | ChartName>();

  /** Copies of the results. The chart sorts and changes its data, which must not affect the page's own. */
  protected readonly items = computed(() => copyResults(this.results()));
  protected readonly size = computed(
    () => {
      const [width, height] = this.view() ?? this.parentSize();
      return [wholePixels(width), wholePixels(height)] as const;
    },
    { equal: (a, b) => a[0] === b[0] && a[1] === b[1] },
  );
  private readonly parentSize = signal<readonly [number, number]>(DEFAULT_SIZE);

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.measure();
      let quiet: ReturnType<typeof setTimeout> | undefined;
      const later = () => {
        clearTimeout(quiet);
        quiet = setTimeout(() => this.measure(), 200);
      };
      addEventListener('resize', later);
      const shown = this.measureWhenShown();
      destroyRef.onDestroy(() => {
        clearTimeout(quiet);
        removeEventListener('resize', later);
        shown?.disconnect();
      });
    });
  }

  /** Measures again when the chart becomes visible: in a closed card or a hidden slide it has no size. */
  private measureWhenShown(): ResizeObserver | undefined {
    if (typeof ResizeObserver === 'undefined') return undefined;
    const observer = new ResizeObserver(() => {
      if (!this.host.offsetWidth || !this.host.offsetHeight) return;
      observer.disconnect();
      this.measure();
    });
    observer.observe(this.host);
    return observer;
  }

  private measure(): void {
    const parent = this.host.parentElement;
    if (!parent) return;
    // Subtract the padding: a chart that filled it too would make its parent wider at each measurement.
    const { paddingLeft, paddingRight, paddingTop, paddingBottom } = getComputedStyle(parent);
    const width = parent.clientWidth - pixels(paddingLeft) - pixels(paddingRight);
    const height = parent.clientHeight - pixels(paddingTop) - pixels(paddingBottom);
    this.parentSize.set(width > 0 && height > 0 ? [width, height] : DEFAULT_SIZE);
  }
}

function pixels(length: string): number {
  return parseFloat(length) || 0;
}

function wholePixels(length: number): number {
  return Math.max(0, Math.floor(length) || 0);
}

function copyResults<T extends ChartDataItem | ChartSeries>(
  results: readonly T[] | null | undefined,
): T[] {
  return (results ?? [])
    .filter((record) => record != null)
    .map((record) => {
      const { name, value, series, extra } = record as ChartDataItem & Partial<ChartSeries>;
      return {
        name,
        ...(value !== undefined && { value }),
        ...(series !== undefined && { series: copyPoints(series) }),
        ...(extra !== undefined && { extra: JSON.parse(JSON.stringify(extra)) }),
      } as T;
    });
}

function copyPoints(series: unknown): unknown {
  return Array.isArray(series)
    ? series.filter((point) => point != null).map((point) => Object.assign({}, point))
    : series;
}
