/*
 * Checks the shares and colours that the component writes into the items it is given, and the
 * percentage shown in the centre. Most checks read the test's own `data` after creation, because
 * the component changes those objects in place.
 */
import { TestBed } from '@angular/core/testing';

import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { CustomGraphComponent } from './custom-graph-component';

function create(data: ChartDataItem[], inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(CustomGraphComponent);
  for (const [name, value] of Object.entries({ data, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  return { fixture, graph: fixture.nativeElement as HTMLElement };
}

/**
 * Names the items n0, n1 and so on, so that two lists made here share their names. `own` stands
 * for data of the page that has to survive in `extra`.
 */
const items = (...values: (number | string)[]): ChartDataItem[] =>
  values.map((value, i) => ({ name: `n${i}`, value, extra: { own: i } }));

// Each case has the given values, the numbers they become and their shares. Text is read the
// Brazilian way, so "1.025,00" is 1025, and 12.5 of 1050 is 1.19 %. Zeros alone must not divide by
// 0, and two values of 1.7e308 would add up to `Infinity`.
it.each<[(number | string)[], unknown[], string[]]>([
  [
    [1, 1, 2],
    [1, 1, 2],
    ['25%', '25%', '50%'],
  ],
  [
    ['12,5', 12.5, '1.025,00'],
    [12.5, 12.5, 1025],
    ['1,19%', '1,19%', '97,62%'],
  ],
  [
    [0, 0],
    [0, 0],
    ['0%', '0%'],
  ],
  [
    [1.7e308, 1.7e308],
    [1.7e308, 1.7e308],
    ['50%', '50%'],
  ],
])('tells the page what %j are of the whole', (values, numbers, percents) => {
  const data = items(...values);
  create(data);
  expect(data.map(({ value }) => value)).toEqual(numbers);
  expect(data.map(({ extra }) => extra?.percent)).toEqual(percents);
  expect(data[0].extra).toMatchObject({ own: 0, color: '#ff7904' });
});

it('begins with the first colour again after the last', () => {
  // One item more than the palette has colours, so the eleventh starts again at the first. With
  // two colours this happens at the third item.
  const data = items(...Array<number>(11).fill(1));
  create(data);
  expect(data[10].extra?.color).toBe(data[0].extra?.color);
  create(data, { colors: ['red', 'blue'] });
  expect(data.slice(0, 3).map(({ extra }) => extra?.color)).toEqual(['red', 'blue', 'red']);
});

it('shows the share of the slice that was pressed', () => {
  const data = items(1, 3);
  const { fixture, graph } = create(data);
  expect(graph.querySelector('strong')!.textContent).toBe('');
  // The second slice is 3 of 4, so 75 %.
  graph.querySelectorAll('path')[1].dispatchEvent(new MouseEvent('click'));
  fixture.detectChanges();
  expect(graph.querySelector('strong')!.textContent).toBe('75%');
  expect(fixture.componentInstance.selected()).toBe(data[1]);

  // The selected item is still the old object. The new item named n1 takes its place in the
  // centre, with 1 of 2.
  fixture.componentRef.setInput('data', items(1, 1));
  fixture.detectChanges();
  expect(graph.querySelector('strong')!.textContent).toBe('50%');
});
