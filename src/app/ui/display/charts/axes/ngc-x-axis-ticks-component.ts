import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import {
  type ChartDataItem,
  type ChartEntry,
  type ChartName,
  chartNumber,
} from '#ui/display/charts/frame/chart-data';
import { inPlot } from '#ui/display/charts/frame/chart-scales';
import { newChartElementId } from '#ui/display/charts/frame/new-chart-element-id';
import { SvgReferences } from '#ui/display/charts/frame/svg-references';
import { corLegivel } from '#ui/display/cor';
import { AxisTicks, LONGEST_LABEL } from './axis-ticks';
import { reduceTicks } from './reduce-ticks';

/** Up to this number of days, each has a label with a second line. A longer time has only a few labels. */
const WEEK = 7;

/** The labels below a chart, with its vertical grid lines and markers. */
@Component({
  selector: 'g[ngc-x-axis-ticks]',
  templateUrl: './ngc-x-axis-ticks-component.html',
  styleUrl: './axis-text.scss',
})
export class NgcXAxisTicksComponent extends AxisTicks {
  readonly gridLineHeight = input(0);
  readonly width = input(0);
  readonly rotateTicks = input(true);
  readonly results = input<readonly ChartDataItem[]>([]);
  readonly ativo = input<ChartEntry | null>();
  readonly xAxisColor = input<string>();
  readonly possuiMarcador = input(false);

  protected readonly references = inject(SvgReferences);
  protected readonly activeMarker = newChartElementId();
  protected readonly plainMarker = newChartElementId();
  protected readonly activeColor = computed(
    () => this.xAxisColor() || 'var(--color-category-primary, var(--brand))',
  );
  protected readonly activeTextColor = computed(() => corLegivel(this.activeColor()));

  protected readonly roomForTicks = computed(() => Math.max(2, Math.floor(this.width() / 100)));

  private readonly values = computed(() => {
    const scale = this.scale();
    const given = this.tickValues();
    if (given) return given;
    if (scale.ticks) return scale.ticks(this.roomForTicks());
    if (scale.domain.length > WEEK) return reduceTicks(scale.domain, 3);
    return reduceTicks(scale.domain, Math.floor(this.width() / 20));
  });

  /**
   * Whether each value has a label. If labels must not be rotated and would overlap, only every second one is
   * shown, or every third, and so on. The highlighted one is always shown. Second lines are not affected.
   */
  private readonly labelled = computed(() => {
    const values = this.values();
    const free = this.rotateTicks() || !!this.scale().ticks;
    const step = free ? 1 : Math.ceil((this.widest(values, 7.5) * values.length) / this.width());
    const chosen = values.findIndex((value) => value === this.ativo()?.name);
    const start = chosen < 0 ? values.length - 1 : chosen;
    return values.map((_, i) => (i - start) % step === 0);
  });

  /**
   * Whether labels have a second line. Only scales with names decide that: with all other ticks it stays as it
   * was.
   */
  protected readonly subtitles = linkedSignal<boolean | undefined, boolean>({
    source: () => {
      const { ticks, domain } = this.scale();
      return this.tickValues() || ticks ? undefined : domain.length <= WEEK;
    },
    computation: (short, previous) => short ?? previous?.value ?? true,
  });

  protected readonly ticks = computed(() => {
    const scale = this.scale();
    const active = this.activeLabel();
    return this.values()
      .map((value, i) => ({
        value,
        labelled: this.labelled()[i],
        x: scale.position(value) + scale.bandwidth / 2,
      }))
      .filter(({ x }) => inPlot(scale, x))
      .map(({ value, labelled, x }) => {
        const text = this.format()(value);
        const label = this.printed(text);
        return {
          text,
          label: labelled ? label : '',
          x,
          subtitle: this.subtitles() ? this.subtitleOf(value) : '\u00a0',
          active: label === active,
          today: text.trim().toLowerCase() === 'hoje',
        };
      });
  });

  /** The rotation of the labels in degrees: 0 if they fit side by side, otherwise as little as possible. */
  protected readonly angle = computed(() => {
    if (!this.rotateTicks()) return 0;
    const room = Math.floor(this.width() / this.values().length);
    const width = this.widest(this.values(), 8);
    return [0, -30, -60].find((angle) => width * Math.cos((angle * Math.PI) / 180) <= room) ?? -90;
  });

  /**
   * The estimated width of the longest label. `letter` is the width of one letter at the usual text size, in
   * px.
   */
  private widest(values: readonly ChartName[], letter: number): number {
    const lengths = values.map((value) => this.printed(this.format()(value)).length);
    const longest = Math.min(Math.max(1, ...lengths), LONGEST_LABEL);
    return longest * letter * (this.measure()?.letters ?? 1);
  }

  private subtitleOf(value: ChartName): string {
    return this.results().find(({ name }) => name === value)?.extra?.subtitle ?? '';
  }

  /** The label of the highlighted point. Undefined if all values in the chart are 0 or missing. */
  private activeLabel(): string | undefined {
    const ativo = this.ativo();
    if (!ativo || !this.xAxisColor()) return undefined;
    return this.results().some(({ value }) => chartNumber(value)) ? String(ativo.name) : undefined;
  }
}
