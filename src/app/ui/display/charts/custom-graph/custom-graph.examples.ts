/*
 * Shows the default and the bar form of the chart with sample data, and the cases of one item and
 * of none. The first two charts and the list get the same item objects, so what is written into an
 * item's `extra` can appear in the list.
 */
import { Component, signal } from '@angular/core';

import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import { CustomGraphComponent } from './custom-graph-component';

@Component({
  selector: 'custom-graph-examples',
  imports: [CustomGraphComponent],
  host: { class: 'ui-stack' },
  template: `
    <div style="height: 220px"><custom-graph [data]="kinds" [(selected)]="selected" /></div>
    <ul>
      @for (kind of kinds; track kind.name) {
        <li>{{ kind.name }}: {{ kind.value }} ({{ kind.extra?.percent }})</li>
      }
    </ul>
    <div style="height: 220px"><custom-graph type="bar" [data]="kinds" /></div>
    <div style="height: 120px"><custom-graph [data]="one" [selected]="one[0]" /></div>
    <div style="height: 120px"><custom-graph [data]="[]" /></div>
  `,
})
export default class CustomGraphExamples {
  protected readonly kinds: ChartDataItem[] = [
    { name: 'Consultas', value: 48 },
    { name: 'Exames', value: '1.020,50' },
    { name: 'Internações', value: 300 },
    { name: 'Outras despesas', value: 412 },
  ];
  /**
   * Picks the object out of `kinds` itself, not an equal copy. Fields are initialised in order, so
   * `kinds` must stay above.
   */
  protected readonly selected = signal<ChartDataItem | undefined>(this.kinds[2]);
  protected readonly one: ChartDataItem[] = [{ name: 'Consultas', value: 3 }];
}
