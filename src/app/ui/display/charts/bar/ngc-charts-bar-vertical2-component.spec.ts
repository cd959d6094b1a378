/*
 * Drives the chart through its inputs, keys and events, and reads the result from the drawn
 * elements. `week` builds the results and `create` renders them and returns readers, which query
 * the chart anew at each call and so see the state after the latest change detection. The tests
 * cover the balloon, the y axis, blood pressures, the highlighted label and the number of
 * elements.
 */
import { TestBed } from '@angular/core/testing';

import type { ChartActivation, ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { NgcChartsBarVertical2Component } from './ngc-charts-bar-vertical2-component';

const WEEK = ['14/DEZ', '15/DEZ', '16/DEZ', '17/DEZ', '18/DEZ', '19/DEZ', 'HOJE'];

/**
 * Names are taken from the end of the week, so the last value is that of 'HOJE': two values become
 * '19/DEZ' and 'HOJE'. Values are `unknown`, so that a test can pass what the type forbids.
 */
function week(...values: unknown[]): ChartDataItem[] {
  return values.map((value, i) => ({
    name: WEEK[WEEK.length - values.length + i],
    value: value as number,
    extra: { subtitle: 'SDSTQQS'[i] },
  }));
}

/**
 * `inputs` is spread last and so overrides the defaults. Inputs are set before the first change
 * detection, so the chart is never drawn without results.
 */
function create(results: ChartDataItem[], inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(NgcChartsBarVertical2Component);
  const all = { view: [340, 223], xAxis: true, yAxis: true, gradient: true, results, ...inputs };
  for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const chart: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) =>
    [...chart.querySelectorAll(selector)].map((element) => element.textContent.trim());
  return {
    fixture,
    chart,
    balloon: () => texts('.balao text')[0],
    // The first number in `translate(x y) scale(…)` is the x of the balloon's tip.
    balloonX: () =>
      Number(/-?[\d.]+/.exec(chart.querySelector('.balao')!.getAttribute('transform')!)),
    marks: () => texts('[ngc-y-axis-ticks] title'),
    bars: () => chart.querySelector<SVGElement>('[role=slider]')!,
    press: (key: string) => {
      const event = new KeyboardEvent('keydown', { key, bubbles: true });
      chart.querySelector('[role=slider]')!.dispatchEvent(event);
      fixture.detectChanges();
    },
  };
}

it('stands the balloon on the last bar, then on the one that is chosen', () => {
  const results = week(612, 640, 0, 655, 610, 702, 650);
  const { fixture, bars, balloon, balloonX, press } = create(results);
  const left: ChartActivation[] = [];
  const selected: unknown[] = [];
  fixture.componentInstance.deactivate.subscribe((event) => left.push(event));
  fixture.componentInstance.select.subscribe((item) => selected.push(item));
  expect(balloon()).toBe('650');
  const end = balloonX();

  // Without a choice the balloon stands on the last bar, so one step to the left reaches the sixth
  // of seven, 702.
  press('ArrowLeft');
  expect(balloon()).toBe('702');
  expect(balloonX()).toBeLessThan(end);
  expect(bars().getAttribute('aria-valuetext')).toBe('19/DEZ 702');
  press('Enter');
  expect(selected).toEqual([results[5]]);

  press('Home');
  expect(balloon()).toBe('612');
  // Leaving the last bar with the first key press reported nothing, as it was shown but not
  // chosen. Only '19/DEZ' was left.
  expect(left.map(({ value }) => value.name)).toEqual(['19/DEZ']);
  bars().dispatchEvent(new Event('blur'));
  fixture.detectChanges();
  expect(balloon()).toBe('612');

  // The page now passes other days, without the highlighted one.
  fixture.componentRef.setInput('results', [{ name: 'ONTEM', value: 7.5 }]);
  // The chosen day is gone from the results, so the balloon falls back to the last bar.
  fixture.detectChanges();
  expect(balloon()).toBe('7,5');
});

/**
 * Has an efficiency as well, to check that a blood pressure shows its value and `display` instead:
 * '120/80', not '66.7/80'.
 */
const pressure = { pressaoDiastolica: 80, display: '/80', eficiencia: 66.7 };

it.each<[string, ChartDataItem, boolean, string]>([
  ['a value', { name: 'HOJE', value: '7.5' }, false, '7,5'],
  [
    'an efficiency',
    { name: 'HOJE', value: 7, extra: { eficiencia: 91, display: '%' } },
    false,
    '91%',
  ],
  ['a blood pressure', { name: 'HOJE', value: 120, extra: pressure }, true, '120/80'],
  ['a day without one', { name: 'HOJE', value: 0 }, true, '0'],
  ['no value', { name: 'HOJE', value: null }, false, '–'],
])('says %s in the balloon', (_, item, pressaoArterial, text) => {
  expect(create([item], { pressaoArterial }).balloon()).toBe(text);
});

// Marks depend on the ends of the axis. 893 lies below 1.000, so 800 is the last mark; given marks
// up to 600 stretch an axis whose values end at 450; two zeros leave a single mark.
it.each<[string, unknown[], Record<string, unknown>, string[]]>([
  ['0 and the values', [812, 893], {}, ['0', '200', '400', '600', '800']],
  ['its marks', [300, 450], { yAxisTicks: [400, 500, 600] }, ['400', '500', '600']],
  ['its smallest value', [812, 893], { yScaleAuto: true }, ['820', '840', '860', '880']],
  ['a given end', [812, 893], { yScaleMax: 2000 }, ['0', '500', '1.000', '1.500', '2.000']],
  ['0 alone', [0, 0], {}, ['0']],
])('reaches as far as %s', (_, values, inputs, marks) => {
  expect(create(week(...values), inputs).marks()).toEqual(marks);
});

it('lays the lower blood pressure over the upper one, which stays pale', () => {
  const results = [
    { name: 'ONTEM', value: 0 },
    { name: 'HOJE', value: 120, extra: pressure },
  ];
  const { chart, bars } = create(results, { pressaoArterial: true, todosAtivos: true });
  // A bar of value 0 has an empty path and is left out, so both shapes belong to 'HOJE': first the
  // upper pressure, then the lower one over it.
  const shapes = [...chart.querySelectorAll('path.bar')].filter((bar) => bar.getAttribute('d'));
  const tops = shapes.map((bar) => Number(/,([\d.]+)/.exec(bar.getAttribute('d')!)![1]));
  expect(shapes.map((bar) => bar.classList.contains('active'))).toEqual([false, true]);
  // y grows downwards, so the bar for 80 has a greater y at its top than the one for 120.
  expect(tops[1]).toBeGreaterThan(tops[0]);
  expect(bars().getAttribute('aria-valuetext')).toBe('HOJE 120/80');
});

it('colours the label of the chosen day, as long as there is a value', () => {
  const labels = (results: ChartDataItem[]) =>
    [...create(results, { xAxisColor: '#ff621f' }).chart.querySelectorAll('.is-active')].map(
      (label) => label.querySelector('title')!.textContent,
    );
  expect(labels(week(1, 2, 3))).toEqual(['HOJE']);
  expect(labels(week(0, 0, 0))).toEqual([]);
});

it('draws a year with few elements, so that slow phones keep up', () => {
  const year = Array.from({ length: 365 }, (_, day) => ({ name: `dia ${day}`, value: day }));
  const { chart } = create(year, { colorFundo: '#eee' });
  // Fewer than 100 elements for 365 days means that neither the bars nor the grounds behind them
  // may have an element each.
  expect(chart.querySelectorAll('*').length).toBeLessThan(100);
});
