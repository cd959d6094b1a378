/*
 * Renders the ring and reads the attributes of its SVG back from the DOM.
 */
import { TestBed } from '@angular/core/testing';

import { DonutChartComponent } from './donut-chart-component';

// The offset falls by 3 for each per cent: 65.3 leaves about 104.1 of 300. At 0 no element may
// carry the attribute.
it.each([
  [65.3, '65,3%', 300 - 3 * 65.3],
  [100, '100%', 0],
  [0, '0%', undefined],
])('fills %s per cent of the ring', (value, label, offset) => {
  const fixture = TestBed.createComponent(DonutChartComponent);
  fixture.componentRef.setInput('value', value);
  fixture.detectChanges();
  const ring: HTMLElement = fixture.nativeElement;
  const arc = ring.querySelector('[stroke-dashoffset]')?.getAttribute('stroke-dashoffset');
  // `&&` passes a missing attribute on as `undefined`, where `Number` would give `NaN`. The text
  // "0" is truthy, so it still becomes the number 0.
  expect(arc && Number(arc)).toBe(offset);
  expect(ring.querySelector('svg')!.getAttribute('aria-label')).toBe(label);
});

it('takes one colour before a gradient, and no dot where none is wanted', () => {
  const fixture = TestBed.createComponent(DonutChartComponent);
  const inputs = { value: 50, strokerColor: '#004ecc', gradient: 'verde', showPill: false };
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const ring: HTMLElement = fixture.nativeElement;
  expect(ring.querySelector('.arc')!.getAttribute('stroke')).toBe('#004ecc');
  expect(ring.querySelector('.pill')).toBeNull();
});
