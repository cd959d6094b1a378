/*
 * Tests both line charts through what they draw: paths, axis marks, spoken text and events. Each
 * test calls `create`, which sets the inputs, records the outputs in `events` and renders once.
 * The tests then read the drawing with `texts` and `xOf`, or send DOM events with `raise`, which
 * renders again so that the next read sees the result.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import type { ChartDataItem, ChartSeries } from '#ui/display/charts/frame/chart-data';
import { NgcChartsLineChartComponent } from './ngc-charts-line-chart-component';
import { NgcChartsLineTimeChartComponent } from './ngc-charts-line-time-chart-component';

function create(
  results: ChartSeries[],
  inputs: Record<string, unknown> = {},
  type: Type<
    NgcChartsLineChartComponent | NgcChartsLineTimeChartComponent
  > = NgcChartsLineChartComponent,
) {
  const fixture = TestBed.createComponent(type);
  // `inputs` comes last, so a test can replace the defaults.
  const all = { view: [340, 223], xAxis: true, yAxis: true, results, ...inputs };
  for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
  const events: unknown[] = [];
  const { select, activate, deactivate } = fixture.componentInstance;
  select.subscribe((item) => events.push(['select', item]));
  // Only the name and the number of entries are kept, which keeps the expected lists short.
  activate.subscribe(({ value, entries }) => events.push(['activate', value.name, entries.length]));
  deactivate.subscribe(({ value }) => events.push(['deactivate', value.name]));
  fixture.detectChanges();
  const chart: HTMLElement = fixture.nativeElement;
  return {
    chart,
    events,
    texts: (selector: string) =>
      [...chart.querySelectorAll(selector)].map((element) => element.textContent.trim()),
    // Sends the event to the first match only. With two circles that is the one of the first
    // series.
    raise: (selector: string, event: Event) => {
      chart.querySelector(selector)!.dispatchEvent(event);
      fixture.detectChanges();
    },
    // Reads the x of each M and L command, one list per path: 'M0,120L85,60' gives [0, 85].
    xOf: (selector: string) =>
      [...chart.querySelectorAll(selector)].map((path) =>
        [...path.getAttribute('d')!.matchAll(/[ML]([\d.]+)/g)].map(([, x]) => Number(x)),
      ),
  };
}

const line = (name: string, ...series: ChartDataItem[]): ChartSeries => ({ name, series });
/**
 * Months count from 0, so 11 is December and `day(2)` is read out as 02/12/2026.
 */
const day = (date: number) => new Date(2026, 11, date);
const key = (name: string) => new KeyboardEvent('keydown', { key: name, bubbles: true });

it.each<[string, ChartDataItem['name'][]]>([
  ['days', [day(3), day(1), day(2)]],
  ['numbers', [30, 4, 17]],
])('draws %s from left to right, and leaves the page its own order', (_, names) => {
  const results = [line('Peso', ...names.map((name) => ({ name, value: '81.5' })))];
  const [[first, second, third]] = create(results).xOf('.line-series');
  expect(first).toBe(0);
  expect(second).toBeGreaterThan(first);
  expect(third).toBeGreaterThan(second);
  // `seriesPoints` sorts a list of its own. Sorting `series` itself would change the data of the
  // page.
  expect(results[0].series.map(({ name }) => name)).toEqual(names);
});

// The values are 812 and 893. From 0 the marks go up by 200 and end at 800. With `autoScale` the
// axis begins at 812, so the first mark is 820, although `yScaleMin` is 0. From 600 they go up by
// 100.
it.each([
  ['0', {}, ['0', '200', '400', '600', '800']],
  ['the smallest value', { autoScale: true, yScaleMin: 0 }, ['820', '840', '860', '880']],
  ['a given end', { yScaleMin: 600 }, ['600', '700', '800']],
])('begins at %s', (_, inputs, marks) => {
  const results = [line('Subida', { name: 1, value: 812 }, { name: 2, value: 893 })];
  expect(create(results, inputs).texts('[ngc-y-axis-ticks] title')).toEqual(marks);
});

it('reads times by the clock, and marks no points', () => {
  const start = new Date(2026, 11, 20, 13, 2).getTime();
  // One point a minute from 13:02 to 14:01, so the only half hours inside are 13:30 and 14:00.
  const series = Array.from({ length: 60 }, (_, i) => ({ name: start + i * 60_000, value: '3.4' }));
  const results = [line('velocidade', ...series)];
  const { chart, texts } = create(
    results,
    { tooltipDisabled: true },
    NgcChartsLineTimeChartComponent,
  );
  expect(texts('[ngc-x-axis-ticks] title')).toEqual(['1:30', '2:00']);
  expect(chart.querySelectorAll('circle, [role=slider]').length).toBe(0);
});

it('finds a point by keyboard, says it and lights up its line', () => {
  const upper = line(
    'Sistólica',
    { name: day(1), value: 121 },
    { name: day(2), value: 130, min: 9 },
  );
  // Has no point on day 1, so the text for that day must leave this series out.
  const lower = line('Diastólica', { name: day(2), value: 80 });
  const { chart, events, raise } = create([upper, lower]);
  const spoken = () => chart.querySelector('[role=slider]')!.getAttribute('aria-valuetext');
  raise('[role=slider]', key('End'));
  expect(spoken()).toBe('02/12/2026, Sistólica: 130, Diastólica: 80');
  expect(chart.querySelectorAll('[ngc-charts-circle]').length).toBe(2);

  raise('[ngc-charts-circle]', new MouseEvent('mouseenter'));
  const states = [...chart.querySelectorAll('.line-series')].map(({ classList }) =>
    ['active', 'inactive'].filter((state) => classList.contains(state)),
  );
  expect(states).toEqual([['active'], ['inactive']]);
  // The area is drawn for the active line only.
  expect(chart.querySelectorAll('.line-highlight').length).toBe(1);
  raise('[ngc-charts-circle]', new MouseEvent('click'));
  // No mouseleave is sent. The move to day 1 takes away the circle under the pointer, and that
  // alone must lead to `deactivate`.
  raise('[role=slider]', key('ArrowLeft'));
  expect(spoken()).toBe('01/12/2026, Sistólica: 121');
  expect(events).toEqual([
    ['activate', 'Sistólica', 1],
    ['select', { name: day(2), value: 130, min: 9, series: 'Sistólica' }],
    ['deactivate', 'Sistólica'],
  ]);
});
