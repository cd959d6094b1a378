import { valorOuZero } from '#core/text/dinheiro';
import { type ChartDataItem, chartText } from '#ui/display/charts/frame/chart-data';

/**
 * Writes its value as a number, its share of the total and its colour into each item. The page's legend reads
 * them there.
 */
export function fillShares(items: readonly ChartDataItem[], colors: readonly string[]): void {
  const values = items.map(({ value }) => valorOuZero(value));
  // Divide by the largest value first: the sum of very large numbers would be `Infinity`.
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
