/*
 * Draws a bar of colours with the largest value of the domain at one end and the smallest at the
 * other. Labels and gradient both come from `options`, and `horizontal` turns the gradient and
 * frees the height.
 */
import { Component, computed, input } from '@angular/core';

import type { ChartLegendOptions } from '#ui/display/charts/frame/axis-chart';
import { linearScale } from '#ui/display/charts/frame/chart-scales';

/**
 * A legend that shows the colours from the smallest value to the largest. Hidden from screen readers, which get
 * the values from the chart.
 */
@Component({
  selector: 'chart-scale-legend',
  host: {
    'aria-hidden': 'true',
    '[style.width.px]': 'width()',
    '[style.height.px]': 'horizontal() ? null : height()',
    '[class.is-horizontal]': 'horizontal()',
  },
  template: `
    <span>{{ ends()[1] }}</span>
    <i [style.background]="gradient()"></i>
    <span>{{ ends()[0] }}</span>
  `,
  styleUrl: './scale-legend-component.scss',
})
export class ScaleLegendComponent {
  readonly options = input.required<ChartLegendOptions>();
  readonly horizontal = input(false);
  readonly width = input.required<number>();
  readonly height = input.required<number>();

  protected readonly ends = computed(() => {
    const { domain } = this.options();
    // Takes the first and last entry as the smallest and largest value, so the domain must be in
    // ascending order.
    const [from, to] = [Number(domain[0]), Number(domain.at(-1))];
    return [from, to].map(linearScale([from, to], [0, 1]).format(5));
  });
  protected readonly gradient = computed(() => {
    const { list } = this.options().colors;
    // A single colour is doubled, so that the gradient has two stops: "red" gives "red, red".
    // Upright, the first colour is at the bottom, beside the smallest value.
    const colors = list.length > 1 ? list : [list[0], list[0]];
    return `linear-gradient(to ${this.horizontal() ? 'right' : 'top'}, ${colors.join(', ')})`;
  });
}
