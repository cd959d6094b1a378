import { Component, computed, inject, input, output } from '@angular/core';

import { barPathWithCorners } from '../frame/bar-path-with-corners';
import type { ChartColorStop } from '../frame/chart-colors';
import type { ChartDataItem } from '../frame/chart-data';
import { newChartElementId } from '../frame/new-chart-element-id';
import { SvgReferences } from '../frame/svg-references';

const ROUNDING = 6;

/** One bar. It reports the pointer and the focus. */
@Component({
  selector: 'g[ngc-charts-bar]',
  templateUrl: './ngc-charts-bar-component.html',
  styleUrl: './ngc-charts-bar-component.scss',
  host: {
    class: 'bar',
    '[class.active]': 'isActive()',
    '[class.is-animated]': 'animations()',
    '[attr.aria-label]': 'ariaLabel()',
    '(click)': 'select.emit(data())',
    '(pointerenter)': 'activate.emit(data())',
    '(focus)': 'activate.emit(data())',
    '(pointerleave)': 'deactivate.emit(data())',
    '(blur)': 'deactivate.emit(data())',
  },
})
export class NgcChartsBarComponent {
  private readonly references = inject(SvgReferences);

  readonly x = input.required<number>();
  readonly y = input.required<number>();
  readonly width = input.required<number>();
  readonly height = input.required<number>();
  readonly value = input.required<number>();
  readonly data = input.required<ChartDataItem>();
  readonly ariaLabel = input<string | null>();
  /** The id of a gradient, with `gradient`; else a colour. */
  readonly fill = input('');
  readonly gradient = input(false);
  /** A gradient of this bar alone. */
  readonly stops = input<readonly ChartColorStop[]>();
  /** The ground behind the bar; for a percentage, all the way up. */
  readonly colorFundo = input<string | null>();
  readonly eficiencia = input(false);
  readonly roundEdges = input(true);
  readonly noBarWhenZero = input(true);
  readonly animations = input(true);
  readonly isActive = input(false);
  /** The height of the plot: a low bar is touched as easily as a high one, anywhere in its column. */
  readonly plotHeight = input(0);
  /** Free room beside the bar, which belongs to it too. */
  readonly gap = input(0);

  readonly select = output<ChartDataItem>();
  readonly activate = output<ChartDataItem>();
  readonly deactivate = output<ChartDataItem>();

  protected readonly gradientId = computed(() => (this.stops() ? newChartElementId() : ''));
  protected readonly paint = computed(() => {
    const id = this.gradientId() || (this.gradient() && this.fill());
    return id ? this.references.url(id) : this.fill();
  });
  protected readonly path = computed(() => {
    if (!this.value() && this.noBarWhenZero()) return '';
    const [width, height] = [this.width(), Math.max(1, Math.floor(this.height()))];
    const round = this.roundEdges();
    const up = this.value() >= 0;
    const bottom = this.y() + this.height();
    return barPathWithCorners(
      this.x(),
      up ? bottom - height : this.y(),
      width,
      height,
      Math.min(ROUNDING, width / 2, height),
      [round && up, round && up, round && !up, round && !up],
    );
  });
}
