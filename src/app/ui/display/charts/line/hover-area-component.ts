import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  input,
  model,
  output,
  type TemplateRef,
  viewChild,
} from '@angular/core';

import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import {
  type ChartDimensions,
  type ChartName,
  type ChartSeries,
  chartText,
  nameKey,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';
import { placeAfterKey } from '#ui/display/charts/frame/place-after-key';
import { NgcTooltipDirective } from '#ui/display/charts/tooltip/ngc-tooltip-directive';
import { colorOf, seriesPoints } from './series-points';

/**
 * An invisible area over the plot. It finds the x value that the member points at with the mouse, a finger or
 * the arrow keys. For screen readers it is a slider that announces the values there.
 */
@Component({
  selector: 'g[chart-hover-area]',
  imports: [NgcTooltipDirective],
  templateUrl: './hover-area-component.html',
  styleUrl: './hover-area-component.scss',
})
export class HoverAreaComponent {
  readonly dims = input.required<ChartDimensions>();
  /** All x values from left to right. */
  readonly xSet = input.required<readonly ChartName[]>();
  readonly xScale = input.required<ChartScale>();
  readonly yScale = input.required<ChartScale>();
  readonly results = input.required<readonly ChartSeries[]>();
  readonly colors = input.required<ChartColors>();
  readonly nameFormatting = input<(name: ChartName) => string>(chartText);
  readonly tooltipDisabled = input(false);
  /** Template of the tooltip. Its `model` holds the points of all series at the x value. */
  readonly tooltipTemplate = input<TemplateRef<{ model: unknown }>>();

  /** The x value next to the pointer. */
  readonly hovered = model<ChartName>();
  /** Emits a tap on the plot that hits no point. */
  readonly pressed = output<MouseEvent>();

  private readonly area = viewChild.required<ElementRef<SVGRectElement>>('area');
  private readonly tooltip = viewChild(NgcTooltipDirective);

  protected readonly index = computed(() => {
    const key = nameKey(this.hovered());
    return this.xSet().findIndex((name) => nameKey(name) === key);
  });

  protected readonly name = computed(() =>
    this.index() < 0 ? '' : this.nameFormatting()(this.xSet()[this.index()]),
  );

  /** The points at the x value, one for each series that has a value there. */
  protected readonly points = computed(() => {
    const key = nameKey(this.hovered());
    return this.results().flatMap((series) => {
      const point = seriesPoints(series, this.xScale(), this.yScale()).find(
        ({ item }) => nameKey(item.name) === key,
      );
      if (!point) return [];
      return {
        ...point.item,
        series: series.name,
        text: `${chartText(series.name)}: ${chartText(point.value)}`,
        color: colorOf(this.colors(), series, point.value),
      };
    });
  });

  protected readonly spoken = computed(() =>
    this.index() < 0
      ? 'Use as setas para ouvir os valores'
      : [this.name(), ...this.points().map(({ text }) => text)].join(', '),
  );

  constructor() {
    afterRenderEffect(() => this.tooltip()?.open());
  }

  protected follow(event: MouseEvent): void {
    const { left, width } = this.area().nativeElement.getBoundingClientRect();
    // Convert screen pixels to those of the drawing, which is scaled down if it is wider than its place.
    const x = ((event.clientX - left) / (width || 1)) * this.dims().width;
    const distance = (name: ChartName) => Math.abs(this.xScale().position(name) - x);
    this.show(this.xSet().reduce((best, name) => (distance(name) < distance(best) ? name : best)));
  }

  protected step(event: KeyboardEvent): void {
    const index = placeAfterKey(event.key, this.index(), this.xSet().length - 1);
    if (index === undefined) return;
    event.preventDefault();
    this.show(this.xSet()[index]);
  }

  private show(name: ChartName): void {
    if (nameKey(name) !== nameKey(this.hovered())) this.hovered.set(name);
  }
}
