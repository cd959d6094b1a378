/*
 * Shows the ring with content inside it, then with one gradient after the other, then with values
 * at and beyond the limits.
 */
import { Component } from '@angular/core';

import { DonutChartComponent } from './donut-chart-component';

@Component({
  selector: 'donut-chart-examples',
  imports: [DonutChartComponent],
  host: { class: 'ui-stack' },
  template: `
    <div class="row">
      <donut-chart [value]="65.3"><strong>65</strong></donut-chart>
      <donut-chart [value]="72" [size]="86" [strokeWidth]="8">
        <i class="fal fa-moon" aria-hidden="true"></i>
      </donut-chart>
      <donut-chart [value]="40" [size]="52" [strokeWidth]="8" [showPill]="false">
        <i class="fal fa-heart" aria-hidden="true"></i>
      </donut-chart>
    </div>
    <div class="row">
      @for (gradient of gradients; track gradient) {
        <donut-chart [gradient]="gradient" [size]="64" [value]="85" />
      }
    </div>
    <div class="row">
      @for (value of values; track $index) {
        <donut-chart strokerColor="#004ecc" [size]="64" [value]="value">{{ value }}</donut-chart>
      }
    </div>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }
  `,
})
export default class DonutChartExamples {
  /**
   * These must match the keys of `GRADIENTS`. An unknown name raises no error and falls back to
   * `vermelho`.
   */
  protected readonly gradients = [
    'vermelho',
    'laranja',
    'verde-limao',
    'verde',
    'verde-turquesa',
    'verde-graph',
  ];
  /**
   * `asPercent` limits what is drawn: `undefined` counts as 0, and 250 fills the ring as 100 does.
   * `percentText` has no such limit, so the label for 250 is "250%".
   */
  protected readonly values = [undefined, 0, 1, 96, 100, 250];
}
