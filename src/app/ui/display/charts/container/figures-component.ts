/*
 * Writes the values of a chart as a table that is hidden from view but read by screen readers.
 * `rows` gathers the names of all series and then takes one of two ways: a row for each name, or
 * three rows with the smallest, largest and average value. Both ways give one text for each
 * series, in the order of `data`, so that the cells stand under the right heading.
 */
import { Component, computed, input } from '@angular/core';

import {
  type ChartDataItem,
  type ChartName,
  type ChartSeries,
  chartNumber,
  chartText,
  nameKey,
} from '#ui/display/charts/frame/chart-data';

/**
 * A longer table is replaced by a summary: nobody listens to so many rows, and slow phones take long to draw
 * them.
 */
const LONGEST = 62;
const MISSING = 'sem valor';

interface Row {
  name: string;
  /** One value for each series. */
  values: string[];
}

/** The values of a chart as a hidden table for screen readers. */
@Component({
  selector: 'chart-figures',
  host: { class: 'ui-hidden' },
  template: `
    <table>
      <caption>
        {{
          name() || 'Valores do gráfico'
        }}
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
  readonly name = input<string>();
  readonly data = input.required<readonly ChartSeries[]>();
  readonly nameFormatting = input<(name: ChartName) => string>(chartText);

  protected readonly text = chartText;
  protected readonly rows = computed(() => {
    // Names keep the order in which they first appear. A name that occurs in several series gives
    // one row, since the key is the same.
    const names = new Map(
      this.data().flatMap(({ series }) => series.map(({ name }) => [nameKey(name), name])),
    );
    // 62 names still give the full table, 63 the summary.
    return names.size > LONGEST ? this.summary() : this.rowsOf(names);
  });

  private rowsOf(names: ReadonlyMap<unknown, ChartName>): Row[] {
    // Looks values up by key, as the series may have different names or another order. If a name
    // occurs twice in one series, the later value counts.
    const columns = this.data().map(
      ({ series }) => new Map(series.map(({ name, value }) => [nameKey(name), chartNumber(value)])),
    );
    return [...names].map(([key, name]) => ({
      name: this.nameFormatting()(name),
      values: columns.map((values) => chartText(values.get(key)) || MISSING),
    }));
  }

  private summary(): Row[] {
    const columns = this.data().map(({ series }) => this.inShort(series));
    // The place of each title must match the order of the three texts that `inShort` returns.
    return ['Menor valor', 'Maior valor', 'Média'].map((name, i) => ({
      name,
      values: columns.map((column) => column[i]),
    }));
  }

  private inShort(series: readonly ChartDataItem[]): string[] {
    // `filter` makes a new array, so sorting it leaves the series of the caller in order.
    const known = series
      .filter(({ value }) => chartNumber(value) !== undefined)
      .sort((a, b) => Number(a.value) - Number(b.value));
    if (!known.length) return [MISSING, MISSING, MISSING];
    const point = ({ name, value }: ChartDataItem) =>
      `${chartText(Number(value))}, ${this.nameFormatting()(name)}`;
    // Divides each value before adding, so the sum of very large numbers doesn't overflow: 2 and 4
    // give 1 + 2 = 3.
    const average = known.reduce((sum, { value }) => sum + Number(value) / known.length, 0);
    return [point(known[0]), point(known[known.length - 1]), chartText(average)];
  }
}
