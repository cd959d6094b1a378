import type { ChartColors } from '#ui/display/charts/frame/chart-colors';
import {
  type ChartDataItem,
  type ChartEntry,
  type ChartSeries,
  chartNumber,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';

/** A point of a series with its position in the plot. */
export interface SeriesPoint {
  item: ChartDataItem;
  value: number;
  x: number;
  y: number;
  /** The point's number among those of its series that have a value. */
  index: number;
}

/** The points of a series that have a value, from left to right. */
export function seriesPoints(
  { series }: ChartSeries,
  xScale: ChartScale,
  yScale: ChartScale,
): SeriesPoint[] {
  const points: SeriesPoint[] = [];
  for (const item of series) {
    const value = chartNumber(item.value);
    if (value === undefined) continue;
    points.push({
      item,
      value,
      x: xScale.position(item.name),
      y: yScale.position(value),
      index: 0,
    });
  }
  points.sort((a, b) => a.x - b.x);
  points.forEach((point, index) => (point.index = index));
  return points;
}

export function colorOf(colors: ChartColors, series: ChartSeries, value: number): string {
  return colors.of(colors.scaleType === 'linear' ? value : series.name);
}

/** Whether the series is highlighted, dimmed because another one is highlighted, or neither. */
export function highlight(
  { name }: ChartSeries,
  entries: readonly ChartEntry[],
): 'active' | 'inactive' | '' {
  if (!entries.length) return '';
  return entries.some((entry) => entry.name === name) ? 'active' : 'inactive';
}
