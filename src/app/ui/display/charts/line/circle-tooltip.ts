/*
 * Builds the tooltip as a string of HTML, which is why the series and the name are escaped before
 * they go in. The range follows the value only if the item has a bound.
 */
import { escaparHtml } from '#core/text/accent-fold';
import { type ChartName, chartNumber, chartText } from '#ui/display/charts/frame/chart-data';
import type { SeriesPoint } from './series-points';

/** The HTML of a point's tooltip: "Peso • 12/03/2026" above "81,4 (80 - 83)". */
export function circleTooltip(series: ChartName, name: string, point: SeriesPoint): string {
  return (
    `<span class="tooltip-label">${escaparHtml(chartText(series))} • ${escaparHtml(name)}</span>` +
    `<span class="tooltip-val">${chartText(point.value)}${rangeText(point.item)}</span>`
  );
}

function rangeText(range: { min?: unknown; max?: unknown }): string {
  // Bounds are compared with undefined below, so 0 counts as a bound.
  const [min, max] = [chartNumber(range.min), chartNumber(range.max)];
  if (min === undefined && max === undefined) return '';
  if (max === undefined) return ` (≥${chartText(min)})`;
  if (min === undefined) return ` (≤${chartText(max)})`;
  return ` (${chartText(min)} - ${chartText(max)})`;
}
