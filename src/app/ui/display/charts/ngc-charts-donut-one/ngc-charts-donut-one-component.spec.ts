/*
 * Checks that the ring keeps its thickness when `size` changes: 160 gives 160 / 16 + 1 = 11, and
 * 320 must not raise it to 21.
 */
import { TestBed } from '@angular/core/testing';

import { NgcChartsDonutOneComponent } from './ngc-charts-donut-one-component';

it('keeps the thickness that its first size gave it', () => {
  const fixture = TestBed.createComponent(NgcChartsDonutOneComponent);
  const ring: HTMLElement = fixture.nativeElement;
  const thickness = (size: number) => {
    fixture.componentRef.setInput('size', size);
    fixture.detectChanges();
    return ring.querySelector<HTMLElement>('.centre')!.style.margin;
  };
  expect([thickness(160), thickness(320)]).toEqual(['11px', '11px']);
});
