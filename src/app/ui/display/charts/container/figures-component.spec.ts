/*
 * Checks the hidden table of chart values: as full rows for a few names, and as a summary for a
 * long series.
 */
import { TestBed } from '@angular/core/testing';

import type { ChartSeries } from '#ui/display/charts/frame/chart-data';
import { FiguresComponent } from './figures-component';

/**
 * Gives one string for each table row, with its cells joined by " | ". The heading row begins with
 * an empty cell.
 */
function rows(data: ChartSeries[]): string[] {
  const fixture = TestBed.createComponent(FiguresComponent);
  fixture.componentRef.setInput('data', data);
  fixture.detectChanges();
  const all = [...(fixture.nativeElement as HTMLElement).querySelectorAll('tr')];
  return all.map((row) => [...row.cells].map((cell) => cell.textContent.trim()).join(' | '));
}

it('reads each value, and says which are missing', () => {
  // The series share no name, so each leaves a gap in the row of the other.
  const upper = { name: 'Sistólica', series: [{ name: 'ONTEM', value: '121.5' }] };
  const lower = { name: 'Diastólica', series: [{ name: 'HOJE', value: 80 }] };
  expect(rows([upper, lower])).toEqual([
    ' | Sistólica | Diastólica',
    'ONTEM | 121,5 | sem valor',
    'HOJE | sem valor | 80',
  ]);
});

// 365 names are over the limit for full rows. The values 0 to 364 have the average 182.
it('reads a year in short', () => {
  const series = Array.from({ length: 365 }, (_, day) => ({ name: `dia ${day}`, value: day }));
  expect(
    rows([
      { name: 'Passos', series },
      { name: 'Sono', series: [] },
    ]),
  ).toEqual([
    ' | Passos | Sono',
    'Menor valor | 0, dia 0 | sem valor',
    'Maior valor | 364, dia 364 | sem valor',
    'Média | 182 | sem valor',
  ]);
});
