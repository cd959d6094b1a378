/*
 * Checks how the width of a chart is divided between the drawing and its legend.
 */
import { TestBed } from '@angular/core/testing';

import type { ChartLegendOptions } from '#ui/display/charts/frame/axis-chart';
import { ChartColors } from '#ui/display/charts/frame/chart-colors';
import { NgcChartsChartComponent } from './ngc-charts-chart-component';

/**
 * Sets the inputs before the first change detection, because reading a required input without a
 * value would throw.
 */
function create(inputs: Record<string, unknown>): HTMLElement {
  const fixture = TestBed.createComponent(NgcChartsChartComponent);
  fixture.componentRef.setInput('view', [360, 223]);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  return fixture.nativeElement;
}

// Of 360 px, the legend with names takes 2 of 12 parts, which is 60, and the one with a scale
// takes 1, which is 30. Below the drawing, both get the full width.
it.each<[ChartLegendOptions['scaleType'], ChartLegendOptions['position'], string, string]>([
  ['ordinal', 'right', '300', '60px'],
  ['linear', 'right', '330', '30px'],
  ['ordinal', 'below', '360', '360px'],
])('shares its width with a legend: %s, %s', (scaleType, position, drawing, beside) => {
  const domain = [0, 10];
  const legendOptions = {
    scaleType,
    position,
    domain,
    colors: new ChartColors('cool', scaleType, domain),
  };
  const chart = create({ showLegend: true, legendOptions });
  expect(chart.querySelector('svg')!.getAttribute('width')).toBe(drawing);
  const legend = chart.querySelector<HTMLElement>('chart-entry-legend, chart-scale-legend')!;
  expect(legend.style.width).toBe(beside);
  // Options alone show no legend, so the drawing keeps all 360 px.
  expect(create({ legendOptions }).querySelector('svg')!.getAttribute('width')).toBe('360');
});
