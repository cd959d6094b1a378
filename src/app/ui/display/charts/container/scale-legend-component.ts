import { Component, computed, input } from '@angular/core';

import type { ChartLegendOptions } from '../frame/axis-chart';
import { chartText } from '../frame/chart-data';

/** The colours of a chart from its smallest value to its largest. */
@Component({
  selector: 'chart-scale-legend',
  host: {
    '[style.width.px]': 'width()',
    '[style.height.px]': 'horizontal() ? null : height()',
    '[class.is-horizontal]': 'horizontal()',
  },
  template: `
    <span>{{ text(options().domain.at(-1)) }}</span>
    <i aria-hidden="true" [style.background]="gradient()"></i>
    <span>{{ text(options().domain[0]) }}</span>
  `,
  styleUrl: './scale-legend-component.scss',
})
export class ScaleLegendComponent {
  readonly options = input.required<ChartLegendOptions>();
  readonly horizontal = input(false);
  readonly width = input.required<number>();
  readonly height = input.required<number>();

  protected readonly text = chartText;
  protected readonly gradient = computed(() => {
    const { list } = this.options().colors;
    const colors = list.length > 1 ? list : [list[0], list[0]];
    return `linear-gradient(to ${this.horizontal() ? 'right' : 'top'}, ${colors.join(', ')})`;
  });
}
