/*
 * Checks which labels the horizontal axis shows, how far it turns them and how it shortens them,
 * on a plot 300 px wide. A small host component supplies the inputs, and `create` reads the result
 * back from the drawn SVG.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import type { ChartDataItem, ChartEntry } from '#ui/display/charts/frame/chart-data';
import { bandScale, type ChartScale } from '#ui/display/charts/frame/chart-scales';
import { NgcXAxisTicksComponent } from './ngc-x-axis-ticks-component';

@Component({
  imports: [NgcXAxisTicksComponent],
  template: `<svg>
    <g
      ngc-x-axis-ticks
      [scale]="scale()"
      [width]="300"
      [results]="results()"
      [rotateTicks]="rotate()"
      [possuiMarcador]="true"
      [trimTicks]="trim()"
      [ativo]="ativo()"
      xAxisColor="#61149e"
    />
  </svg>`,
})
class Plot {
  readonly scale = input.required<ChartScale>();
  readonly results = input.required<ChartDataItem[]>();
  readonly rotate = input(true);
  readonly trim = input(true);
  readonly ativo = input<ChartEntry>();
}

function create(names: string[], inputs: Record<string, unknown> = {}) {
  // The value must not be 0: the axis highlights no label if all values are 0 or missing.
  const results = names.map((name) => ({ name, value: 7, extra: { subtitle: `s${name}` } }));
  const fixture = TestBed.createComponent(Plot);
  const all = { scale: bandScale(names, [0, 300], 0.2), results, ...inputs };
  for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const axis: HTMLElement = fixture.nativeElement;
  // The text elements alternate between a label and its second line, so even positions are labels
  // and odd ones second lines.
  const lines = [...axis.querySelectorAll('text')].map((text) => text.textContent.trim());
  return {
    axis,
    labels: lines.filter((_, i) => i % 2 === 0),
    subtitles: lines.filter((_, i) => i % 2),
    angle: Number(/rotate\((-?\d+)deg/.exec(axis.querySelector('text')!.style.transform)?.[1] ?? 0),
    markers: ['rect', 'circle'].map((shape) => axis.querySelectorAll(shape).length),
  };
}

/**
 * Names of the given length, such as "1....", ending with "HOJE", which keeps its 4 letters.
 */
const days = (count: number, letters: number) => [
  ...Array.from({ length: count - 1 }, (_, i) => String(i + 1).padEnd(letters, '.')),
  'HOJE',
];

it('labels each day of a week, with a second line', () => {
  const { labels, subtitles, markers } = create(days(7, 5));
  expect(labels).toEqual(days(7, 5));
  expect(subtitles).toEqual(days(7, 5).map((name) => `s${name}`));
  expect(markers).toEqual([1, 0]);
});

// More than 7 names are reduced to 3 labels. Their second line is a non-breaking space, which
// `trim` turns into an empty text.
it('labels a few days of a month, today among them', () => {
  const { labels, subtitles, markers } = create(days(30, 5));
  expect(labels).toEqual(['10...', '20...', 'HOJE']);
  expect(subtitles).toEqual(['', '', '']);
  expect(markers).toEqual([1, 2]);
});

// Each of the 7 labels has floor(300 / 7) = 42 px, and a letter counts as 8 px. 5 letters need 40
// px and fit. 7 need 56 px: about 48 at 30 degrees is still too wide, 28 at 60 degrees fits. 16
// need 128 px, still 64 at 60 degrees, so they stand upright.
it.each([
  [7, 5, true, 0],
  [7, 7, true, -60],
  [7, 16, true, -90],
  [7, 16, false, 0],
])(
  'turns the labels of %i days with %i letters only as far as needed',
  (count, letters, rotate, angle) => {
    expect(create(days(count, letters), { rotate }).angle).toBe(angle);
  },
);

// Here a letter counts as 7.5 px: 7 labels of 7 letters need 367.5 px of 300, so every second one
// is shown. Counting starts at the chosen label, index 1, which leaves 1, 3 and 5. The second
// lines all stay.
it('leaves out labels that would run into each other, but not the chosen one', () => {
  const names = days(7, 7);
  const { labels, subtitles } = create(names, { rotate: false, ativo: { name: names[1] } });
  expect(labels).toEqual(['', names[1], '', names[3], '', names[5], '']);
  expect(subtitles[0]).toBe(`s${names[0]}`);
});

// The first 16 characters stay, followed by three dots. The `title` element holds the full name.
it('shortens a long name, and keeps it whole for who asks', () => {
  const name = 'Patrimoniais e Responsabilidades';
  const { axis, labels } = create([name]);
  expect(labels).toEqual(['Patrimoniais e R...']);
  expect(axis.querySelector('title')!.textContent).toBe(name);
  expect(create([name], { trim: false }).labels).toEqual([name]);
});
