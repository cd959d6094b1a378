import { valorOuZero } from '#core/text/dinheiro';
import { type ChartDataItem, chartText } from '#ui/display/charts/frame/chart-data';

/**
 * Writes each item's number, its share of the total and its colour into the item itself, where the
 * page reads them for its legend.
 */
export function fillShares(items: readonly ChartDataItem[], colors: readonly string[]): void {
  const values = items.map(({ value }) => valorOuZero(value));
  // In parts of the largest, since the sum of very large numbers is infinite.
  const largest = Math.max(1, ...values.map(Math.abs));
  const total = values.reduce((sum, value) => sum + value / largest, 0);
  items.forEach((item, i) => {
    const share = total > 0 ? values[i] / largest / total : 0;
    item.value = values[i];
    item.extra = {
      ...item.extra,
      percent: `${chartText(Number((share * 100).toFixed(2)))}%`,
      color: colors[i % colors.length],
    };
  });
}
