import { Component, computed, input } from '@angular/core';

import type { ChartDimensions } from '#ui/display/charts/frame/chart-data';

/** The title of an axis. */
@Component({
  selector: 'g[chart-axis-label]',
  template: `
    <svg:text text-anchor="middle" [attr.transform]="transform()">{{ label() }}</svg:text>
  `,
  styleUrl: './axis-text.scss',
})
export class AxisLabelComponent {
  readonly label = input.required<string>();
  readonly orient = input.required<'bottom' | 'left' | 'right'>();
  /** Distance from the axis in px. The labels of the ticks stand in between. */
  readonly offset = input.required<number>();
  readonly dims = input.required<ChartDimensions>();

  protected readonly transform = computed(() => {
    const { width, height } = this.dims();
    if (this.orient() === 'bottom') return `translate(${width / 2} ${this.offset()})`;
    const x = this.orient() === 'left' ? -(this.offset() + 30) : this.offset() + 5;
    return `translate(${x} ${height / 2}) rotate(270)`;
  });
}
