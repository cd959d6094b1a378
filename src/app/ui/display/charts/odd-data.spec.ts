/*
 * Draws each chart with each kind of odd data under several settings, and searches the resulting
 * HTML for traces of failed arithmetic or missing text. `odd` holds the data, `charts` turns a
 * data set into the inputs of each component, and `settings` adds options. One test runs per data
 * set and makes 8 times 3 drawings.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NgcChartsBarEficienciaComponent } from './bar/ngc-charts-bar-eficiencia-component';
import { NgcChartsBarVertical2Component } from './bar/ngc-charts-bar-vertical2-component';
import { CustomGraphComponent } from './custom-graph/custom-graph-component';
import { DonutChartComponent } from './donut-chart/donut-chart-component';
import type { ChartDataItem, ChartSeries } from './frame/chart-data';
import { NgcChartsLineChartComponent } from './line/ngc-charts-line-chart-component';
import { NgcChartsLineTimeChartComponent } from './line/ngc-charts-line-time-chart-component';
import { NgcChartsDonutOneComponent } from './ngc-charts-donut-one/ngc-charts-donut-one-component';

const name = (i: number) => `${i}/DEZ`;
/**
 * Gives each value a name of its own: `days(70, 70)` has the names '0/DEZ' and '1/DEZ'.
 */
const days = (...values: unknown[]) => values.map((value, i) => ({ name: name(i), value }));
/**
 * The values are fixed at 7, null and 9, so the second name also lacks a value. There are values
 * for three names at most.
 */
const named = (...names: unknown[]) => names.map((name, i) => ({ name, value: [7, null, 9][i] }));

/** Odd data that back ends and wearables send now and then. */
const odd: Record<string, unknown> = {
  nothing: undefined,
  'no list': null,
  'an empty list': [],
  'one value': days(81),
  'missing values': [null, ...days(null, undefined, '', NaN)],
  'text with a number and without': days('7.5', 'sem dado', '12,5'),
  'negative values': days(-3, -8.25),
  'only zeros': days(0, 0, 0),
  'equal values': days(70, 70, 70),
  'huge values': days(1.7e308, -1.7e308, 1.7e308),
  'tiny values': days(5e-324, 1e-300),
  'infinite values': days(Infinity, -Infinity, 3),
  'the same day thrice': named('HOJE', 'HOJE', 'HOJE'),
  'times that are one': named(0, 0, 0),
  'no names': named(undefined, null, ''),
  'names that are no number and no day': named(NaN, Infinity, new Date(NaN)),
};

type Data = ChartDataItem[] | null | undefined;

const bars = (results: Data) => ({ results });
/**
 * Null and undefined go to the chart as they are. Any list, even an empty one, becomes two series,
 * and the second has no `series` at all, which the type forbids and the cast lets through.
 */
const lines = (items: Data) => ({
  results: items && ([{ name: 'Peso', series: items }, { name: 'Meta' }] as ChartSeries[]),
});
/**
 * The donuts show a single number, so they get only the first value of each data set.
 */
const first = (items: Data) => items?.at(0)?.value;
const charts: [Type<unknown>, (items: Data) => object][] = [
  [NgcChartsLineChartComponent, lines],
  [NgcChartsLineTimeChartComponent, lines],
  [NgcChartsBarVertical2Component, bars],
  [NgcChartsBarEficienciaComponent, bars],
  [CustomGraphComponent, (data) => ({ data })],
  [CustomGraphComponent, (data) => ({ data, type: 'bar' })],
  [DonutChartComponent, (items) => ({ value: first(items) })],
  [NgcChartsDonutOneComponent, (items) => ({ valuePerce: first(items) })],
];
/**
 * The options of all charts together. Each chart gets only those it has.
 */
const settings = [
  {},
  { autoScale: true, yScaleAuto: true, roundDomains: true },
  { schemeType: 'linear', legend: true, showDataLabel: true, pressaoArterial: true },
];

it.each(Object.entries(odd))('draws something sound from %s', (_, data) => {
  const faults: string[] = [];
  for (const [type, inputs] of charts) {
    for (const setting of settings) {
      const fixture = TestBed.createComponent(type);
      // Inputs are fields of the instance, so its own keys tell which names `setInput` can take
      // here.
      const known = Object.keys(fixture.componentInstance as object);
      const all = { view: [320, 223], xAxis: true, yAxis: true, ...setting };
      for (const [input, value] of Object.entries({
        ...all,
        ...inputs(structuredClone(data) as Data),
      })) {
        if (known.includes(input)) fixture.componentRef.setInput(input, value);
      }
      fixture.detectChanges();
      // Ignore random ids: one of them may be "anull".
      const drawn = fixture.nativeElement.outerHTML.replaceAll(/-a[\da-z]{4}\b/g, '') as string;
      // Takes up to 60 characters before the fault and 20 after it, to show where in the drawing
      // it stands.
      const fault = /.{0,60}(NaN|Infinity|∞|undefined|null|Invalid).{0,20}/.exec(drawn);
      if (fault) faults.push(`${type.name}: ${fault[0]}`);
      fixture.destroy();
    }
  }
  // The faults are collected and compared once, so a failure names every chart that has one.
  expect(faults).toEqual([]);
});
