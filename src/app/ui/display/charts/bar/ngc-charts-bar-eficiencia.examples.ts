/*
 * Shows the chart twice with fixed data. The first has value labels, a legend and no grid lines;
 * the second has axis titles and colours that follow the value instead of the name.
 */
import { Component } from '@angular/core';

import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { NgcChartsBarEficienciaComponent } from './ngc-charts-bar-eficiencia-component';

@Component({
  selector: 'ngc-charts-bar-eficiencia-examples',
  imports: [NgcChartsBarEficienciaComponent],
  host: { class: 'ui-stack' },
  template: `
    <h3>Com valores e legenda</h3>
    <ngc-charts-bar-eficiencia
      [barPadding]="12"
      [legend]="true"
      [results]="kinds"
      [showDataLabel]="true"
      [showGridLines]="false"
      [view]="view"
      [xAxis]="true"
      legendPosition="below"
      legendTitle=""
    />
    <h3>Cores pelo valor, com títulos nos eixos</h3>
    <ngc-charts-bar-eficiencia
      [gradient]="true"
      [legend]="true"
      [results]="balance"
      [roundDomains]="true"
      [scheme]="{ domain: ['#2f80ed', '#50cb8b', '#ff621f'] }"
      [showXAxisLabel]="true"
      [showYAxisLabel]="true"
      [view]="view"
      [xAxis]="true"
      [yAxis]="true"
      schemeType="linear"
      xAxisLabel="Dia"
      yAxisLabel="Calorias"
    />
  `,
})
export default class NgcChartsBarEficienciaExamples {
  /**
   * Read once, when the examples are created: resizing the window later doesn't change the charts'
   * width.
   */
  protected readonly view = [innerWidth - 32, 260] as const;
  protected readonly kinds: ChartDataItem[] = [
    { name: 'Leve', value: 42 },
    { name: 'Moderada', value: 27.5 },
    { name: 'Intensa', value: 8 },
  ];
  /**
   * Values on both sides of 0 make bars go up and down from the zero line. Before rounding, the y
   * axis reaches from -410 to 320.
   */
  protected readonly balance: ChartDataItem[] = [320, -150, 80, -410, 260].map((value, i) => ({
    name: `${i + 1}/DEZ`,
    value,
  }));
}
