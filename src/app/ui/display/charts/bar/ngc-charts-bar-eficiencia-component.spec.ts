/*
 * Moves a pointer over a chart of three bars and off again, and checks both the highlight and the
 * events. Each step returns the number of highlighted bars after change detection.
 */
import { TestBed } from '@angular/core/testing';

import { NgcChartsBarEficienciaComponent } from './ngc-charts-bar-eficiencia-component';

it('lights up no bar but the one under the pointer', () => {
  const fixture = TestBed.createComponent(NgcChartsBarEficienciaComponent);
  const results = [70, 80, 90].map((value, i) => ({ name: `${i}/DEZ`, value }));
  fixture.componentRef.setInput('results', results);
  const events: unknown[] = [];
  fixture.componentInstance.activate.subscribe((event) => events.push(event));
  fixture.componentInstance.deactivate.subscribe((event) => events.push(event));
  fixture.detectChanges();
  const chart: HTMLElement = fixture.nativeElement;
  const area = chart.querySelector('.area')!;
  const width = Number(area.getAttribute('width'));
  // The rectangle is set by hand, so that the result doesn't depend on layout. A share of 0.5 lies
  // in the middle of the area, on the second of three bars.
  area.getBoundingClientRect = () => new DOMRect(100, 0, width, 100);
  const point = (name: string, share: number) => {
    const clientX = 100 + width * share;
    area.parentElement!.dispatchEvent(new MouseEvent(name, { clientX }));
    fixture.detectChanges();
    return chart.querySelectorAll('.bar.active').length;
  };
  expect(chart.querySelectorAll('.bar.active').length).toBe(0);
  expect([point('pointermove', 0.5), point('pointerleave', 0.5)]).toEqual([1, 0]);
  expect(events).toEqual([
    { value: results[1], entries: [results[1]] },
    { value: results[1], entries: [] },
  ]);
});
