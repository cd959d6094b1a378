import { Component, computed, input } from '@angular/core';

import {
  type ChartName,
  type ChartSeries,
  chartNumber,
  chartText,
  nameKey,
} from '../frame/chart-data';

/** The figures of a chart for those who hear it: a table, read aloud and not shown. */
@Component({
  selector: 'chart-figures',
  host: { class: 'ui-hidden' },
  template: `
    <table>
      <caption>
        Valores do gráfico
      </caption>
      <tr>
        <td></td>
        @for (serie of data(); track $index) {
          <th scope="col">{{ text(serie.name) }}</th>
        }
      </tr>
      @for (row of rows(); track $index) {
        <tr>
          <th scope="row">{{ row.name }}</th>
          @for (value of row.values; track $index) {
            <td>{{ value }}</td>
          }
        </tr>
      } @empty {
        <tr>
          <td>Nenhum valor</td>
        </tr>
      }
    </table>
  `,
})
export class FiguresComponent {
  readonly data = input.required<readonly ChartSeries[]>();
  readonly nameFormatting = input<(name: ChartName) => string>(chartText);

  protected readonly text = chartText;
  protected readonly rows = computed(() => {
    const rows = new Map<unknown, { name: string; values: string[] }>();
    this.data().forEach(({ series }, column) => {
      for (const { name, value } of series) {
        const key = nameKey(name);
        let row = rows.get(key);
        if (!row) {
          const values = this.data().map(() => 'sem valor');
          rows.set(key, (row = { name: this.nameFormatting()(name), values }));
        }
        const number = chartNumber(value);
        if (number !== undefined) row.values[column] = chartText(number);
      }
    });
    return [...rows.values()];
  });
}
