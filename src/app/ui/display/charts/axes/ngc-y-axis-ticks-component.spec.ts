/*
 * Renders the axis in a small SVG and checks the reference lines: whose names appear, and which
 * area is shaded. The scale is fixed, so the expected paths can be worked out by hand.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { linearScale } from '#ui/display/charts/frame/chart-scales';
import { NgcYAxisTicksComponent, type ChartReferenceLine } from './ngc-y-axis-ticks-component';

@Component({
  imports: [NgcYAxisTicksComponent],
  template: `<svg>
    <g
      ngc-y-axis-ticks
      [scale]="scale"
      [height]="200"
      [gridLineWidth]="300"
      [referenceLines]="lines()"
      [showRefLines]="true"
      [showRefLabels]="true"
    />
  </svg>`,
})
class Plot {
  /**
   * Turns values upside down, as SVG counts y from the top: 60 lies at y 140 and 100 at y 100,
   * which gives an area 40 high.
   */
  protected readonly scale = linearScale([0, 200], [200, 0]);
  readonly lines = input<ChartReferenceLine[]>([]);
}

const low = { name: 'Mínima', value: 60 };
const high = { name: 'Máxima', value: 100 };

// 900 would lie at y -700. It gets no label, but the area still reaches the upper edge: from 0
// down to 140.
it.each<[string, ChartReferenceLine[], string[], string | undefined]>([
  ['one line', [low], ['Mínima'], undefined],
  ['two lines', [low, high], ['Mínima', 'Máxima'], 'M0,100h300h0v0v40'],
  ['two equal lines', [low, low], ['Mínima', 'Mínima'], 'M0,140h300h0v0v1'],
  ['a line outside', [low, { name: 'Fora', value: 900 }], ['Mínima'], 'M0,0h300h0v0v140'],
])('shades what lies between reference lines: %s', (_, lines, names, area) => {
  const fixture = TestBed.createComponent(Plot);
  fixture.componentRef.setInput('lines', lines);
  fixture.detectChanges();
  const axis: HTMLElement = fixture.nativeElement;
  const labels = [...axis.querySelectorAll('.refline-label')];
  expect(labels.map((label) => label.lastChild!.textContent!.trim())).toEqual(names);
  expect(axis.querySelector('path')?.getAttribute('d')?.split('v0h0h-')[0]).toBe(area);
});
