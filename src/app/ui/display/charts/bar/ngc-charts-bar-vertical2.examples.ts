/*
 * Shows sample bar charts one under another, from ordinary weeks to a whole year, a single day,
 * missing or huge values and an empty list. The template loops over `charts` and turns each entry
 * into the inputs of one bar chart. Most entries get their items from `days`, which names a plain
 * list of numbers as the days up to today; for the long periods `wave` supplies those numbers.
 * Animations are off, so the bars stand in their final place at once.
 */
import { Component } from '@angular/core';

import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { NgcChartsBarVertical2Component } from './ngc-charts-bar-vertical2-component';

/**
 * `barPadding` shrinks as the bars become more: 7 results give 112 / 7 = 16, and 28 would give 4.
 * With no results, `|| 1` keeps the division from giving `Infinity`.
 */
@Component({
  selector: 'ngc-charts-bar-vertical2-examples',
  imports: [NgcChartsBarVertical2Component],
  host: { class: 'ui-stack' },
  template: `
    @for (chart of charts; track chart.title) {
      <h3>{{ chart.title }}</h3>
      <ngc-charts-bar-vertical2
        [animations]="false"
        [barPadding]="112 / (chart.results.length || 1)"
        [colorFundo]="chart.ground"
        [colorTooltip]="chart.balloon"
        [eficiencia]="!!chart.efficiency"
        [gradient]="true"
        [possuiMarcador]="!!chart.markers"
        [pressaoArterial]="!!chart.pressure"
        [results]="chart.results"
        [rotateXAxisTicks]="chart.results.length > 7"
        [scheme]="{ domain: chart.colors }"
        [view]="[width, 223]"
        [xAxis]="true"
        [xAxisColor]="chart.balloon"
        [yAxis]="true"
        [yAxisTicks]="chart.ticks"
      />
    }
  `,
})
export default class NgcChartsBarVertical2Examples {
  /**
   * Read once when the component is created, so the charts keep this width if the window is
   * resized later.
   */
  protected readonly width = innerWidth - 32;
  protected readonly charts: Chart[] = [
    {
      title: 'Pontuação',
      results: days([612, 640, 0, 655, 610, 702, 650]),
      colors: ['#78feb8', '#50cb8b'],
      ground: '#d4dada',
      ticks: [400, 500, 600],
    },
    {
      title: 'Eficiência no sono',
      results: days([82, 91, 76, 88, 0, 95, 90]).map((day) => ({
        ...day,
        extra: { ...day.extra, eficiencia: Number(day.value), display: '%' },
      })),
      colors: ['#c69fe4', '#61149e'],
      ground: '#eddcff',
      balloon: '#61149e',
      efficiency: true,
      ticks: [0, 50, 100],
    },
    {
      title: 'Pressão',
      results: days([118, 121, 0, 135, 128, 119, 120]).map((day) => {
        // The lower pressure is derived from the upper one: 118 * 0.66 = 77.88 becomes 78. A day
        // with the value 0 also gives 0 here and stays as it is, without a lower value.
        const lower = Math.round(Number(day.value) * 0.66);
        return lower
          ? { ...day, extra: { ...day.extra, pressaoDiastolica: lower, display: `/${lower}` } }
          : day;
      }),
      colors: ['#ffd9b7', '#ff621f'],
      ground: '#ffede6',
      balloon: '#ff621f',
      pressure: true,
      markers: true,
    },
    { title: 'Um mês', results: days(wave(30)), colors: ['#ff9db4', '#ed1551'], ground: '#ffdfe8' },
    { title: 'Um ano', results: days(wave(365)), colors: ['#46d6f8', '#17aaeb'] },
    { title: 'Passos', results: days([8123, 12044, 10310]), colors: ['#91ebe0', '#2fd4c1'] },
    { title: 'Um só dia', results: days([70]), colors: ['#91ebe0', '#2fd4c1'] },
    {
      title: 'Sem valor, negativo e sem medida',
      results: days([1, null, -3e12, 5e15]),
      colors: [],
    },
    { title: 'Nada', results: [], colors: ['#91ebe0', '#2fd4c1'] },
  ];
}

/**
 * The template tracks the charts by `title`, so each title must differ from the others. A flag
 * that is left out becomes `false` through `!!`.
 */
interface Chart {
  title: string;
  results: ChartDataItem[];
  colors: string[];
  ground?: string;
  balloon?: string;
  ticks?: number[];
  efficiency?: boolean;
  pressure?: boolean;
  markers?: boolean;
}

/** The days up to today, named as the wellness pages name them. */
function days(values: (number | null)[]): ChartDataItem[] {
  return values.map((value, i) => {
    const day = new Date();
    // The last value belongs to today: of 7 values, the first is 6 days back. `setDate` accepts 0
    // and negative days and moves into the month before.
    day.setDate(day.getDate() - (values.length - 1 - i));
    // The short month in Portuguese ends with a period, as in "jan.", which is removed before the
    // name is put in capitals.
    const month = day.toLocaleDateString('pt-BR', { month: 'short' }).replace('.', '');
    return {
      name: i === values.length - 1 ? 'HOJE' : `${day.getDate()}/${month.toUpperCase()}`,
      value,
      extra: { subtitle: 'DSTQQSS'[day.getDay()] },
    };
  });
}

/**
 * Stays between 200 and 800 and repeats after about 31 items: it starts at 500, and item 8 is near
 * the top with 800.
 */
function wave(length: number): number[] {
  return Array.from({ length }, (_, i) => Math.round(500 + 300 * Math.sin(i / 5)));
}
