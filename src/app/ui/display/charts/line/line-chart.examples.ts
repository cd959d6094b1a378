/*
 * Shows both line charts with made-up data, from ordinary series to edge cases such as gaps, a
 * single value and none at all. One template serves all entries of `examples`, whose optional
 * fields switch features on, while the time chart stands apart with its own data. The data comes
 * from fixed dates and sine waves, so it is the same on each load.
 */
import { Component } from '@angular/core';

import type { ChartDataItem, ChartSeries } from '#ui/display/charts/frame/chart-data';
import { NgcChartsLineChartComponent } from './ngc-charts-line-chart-component';
import { NgcChartsLineTimeChartComponent } from './ngc-charts-line-time-chart-component';

const DAY = 24 * 60 * 60 * 1000;

/**
 * Makes one item per day, oldest first, with the last on 20 December 2026, as months count from 0.
 * With a count of 3, day 0 lies two days before the end and day 2 on it. `value` gets the day's
 * index, not its date.
 */
function days(count: number, value: (day: number) => Partial<ChartDataItem>): ChartDataItem[] {
  const end = new Date(2026, 11, 20).getTime();
  return Array.from({ length: count }, (_, day) => ({
    name: new Date(end - (count - 1 - day) * DAY),
    ...value(day),
  }));
}

/**
 * Two waves of different length added up, so the result stays between -4 and 4. Callers scale and
 * shift it: 122 + wave * 3 stays between 110 and 134.
 */
const wave = (day: number) => Math.sin(day / 9) * 3 + Math.sin(day * 1.7);

@Component({
  selector: 'line-chart-examples',
  imports: [NgcChartsLineChartComponent, NgcChartsLineTimeChartComponent],
  host: { class: 'ui-stack' },
  template: `
    @for (example of examples; track example.title) {
      <section>
        <h3>{{ example.title }}</h3>
        <ngc-charts-line-chart
          [view]="view"
          [results]="example.results"
          [scheme]="example.scheme ?? 'cool'"
          [schemeType]="example.linear ? 'linear' : 'ordinal'"
          [autoScale]="!!example.autoScale"
          [legend]="!!example.legend"
          legendPosition="below"
          [tooltipSeriesDisabled]="!example.references"
          [referenceLines]="example.references"
          [showRefLines]="!!example.references"
          [showRefLabels]="!!example.references"
          [xAxis]="true"
          [yAxis]="true"
          legendTitle=""
        />
      </section>
    }
    <section>
      <h3>Velocidade (km/h)</h3>
      <ngc-charts-line-time-chart
        [view]="view"
        [results]="speed"
        [scheme]="{ domain: ['#61149e'] }"
        [xAxis]="true"
        [yAxis]="true"
        [tooltipDisabled]="true"
      />
    </section>
  `,
})
export default class LineChartExamples {
  /**
   * Read once, when the component is created, so later changes of the window's size have no
   * effect. A window 360 wide gives 320, and from 600 on it stays 560.
   */
  protected readonly view = [Math.min(innerWidth, 600) - 40, 223] as const;

  /**
   * Titles must differ, because the template tracks the entries by them. `references` does more
   * than draw lines: it also shows their labels and enables the tooltip for all series. In "Dias
   * sem valor" the days 1, 4 and 7 are null. "Valores enormes" runs from -1.6e308 to 1.6e308: each
   * value is finite, but the difference between the ends overflows to Infinity.
   */
  protected readonly examples: {
    title: string;
    results: ChartSeries[];
    scheme?: { domain: string[] };
    linear?: boolean;
    autoScale?: boolean;
    legend?: boolean;
    references?: { name: string; value: number }[];
  }[] = [
    {
      title: 'Peso em duas semanas',
      autoScale: true,
      results: [
        {
          name: 'Peso',
          series: days(14, (day) => ({ value: Math.round(10 * (81 + wave(day))) / 10 })),
        },
      ],
    },
    {
      title: 'Pressão, com faixa e legenda',
      legend: true,
      references: [
        { name: 'Máxima ideal', value: 100 },
        { name: 'Mínima ideal', value: 60 },
      ],
      results: [
        {
          name: 'Sistólica',
          series: days(10, (day) => ({ value: 122 + wave(day) * 3, min: 112, max: 135 })),
        },
        { name: 'Diastólica', series: days(10, (day) => ({ value: 79 + wave(day) * 2 })) },
      ],
    },
    {
      title: 'Um ano, cores pelo valor',
      linear: true,
      legend: true,
      scheme: { domain: ['#2f80ed', '#50cb8b', '#ff621f'] },
      results: [
        { name: 'Passos', series: days(365, (day) => ({ value: 7000 + wave(day) * 1500 })) },
      ],
    },
    {
      title: 'Dias sem valor',
      results: [
        {
          name: 'Sono',
          series: days(9, (day) => ({ value: day % 3 === 1 ? null : 7 + wave(day) / 2 })),
        },
      ],
    },
    { title: 'Um só valor', results: [{ name: 'Peso', series: days(1, () => ({ value: 81 })) }] },
    {
      title: 'Valores iguais',
      autoScale: true,
      results: [{ name: 'Peso', series: days(5, () => ({ value: 81 })) }],
    },
    {
      title: 'Valores enormes',
      results: [{ name: 'Peso', series: days(5, (day) => ({ value: (day - 2) * 8e307 })) }],
    },
    { title: 'Nenhum valor', results: [] },
  ];

  /**
   * One value every 10 seconds, from 13:02:00 to 13:41:50. Here the names are milliseconds rather
   * than dates, and `toFixed` makes the values strings, so the chart also has to cope with these
   * forms.
   */
  protected readonly speed: ChartSeries[] = [
    {
      name: 'velocidade',
      series: Array.from({ length: 240 }, (_, i) => ({
        name: new Date(2026, 11, 20, 13, 2).getTime() + i * 10_000,
        value: (8 + wave(i) * 0.8).toFixed(1),
      })),
    },
  ];
}
