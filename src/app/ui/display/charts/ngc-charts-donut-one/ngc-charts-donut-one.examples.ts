/*
 * Shows the ring with its default 63 percent, full in other colours, and empty with a `border` of
 * 16 instead of the 7 that size 96 gives.
 */
import { Component } from '@angular/core';

import { NgcChartsDonutOneComponent } from './ngc-charts-donut-one-component';

@Component({
  selector: 'ngc-charts-donut-one-examples',
  imports: [NgcChartsDonutOneComponent],
  host: { class: 'ui-stack' },
  template: `
    <ngc-charts-donut-one><strong>63%</strong> da meta</ngc-charts-donut-one>
    <ngc-charts-donut-one color1="#c69fe4" color2="#61149e" [size]="96" [valuePerce]="100" />
    <ngc-charts-donut-one [border]="16" [size]="96" [valuePerce]="0" />
  `,
})
export default class NgcChartsDonutOneExamples {}
