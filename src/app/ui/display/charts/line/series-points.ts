import type { ChartColors } from '../frame/chart-colors';
import {
  type ChartDataItem,
  type ChartEntry,
  type ChartSeries,
  chartNumber,
} from '../frame/chart-data';
import type { ChartScale } from '../frame/chart-scales';

/** A point of a series where it is drawn. */
export interface SeriesPoint {
  item: ChartDataItem;
  value: number;
  x: number;
  y: number;
  /** Its place in the series, among those with a value. */
  index: number;
}

/** The points that have a value, from left to right. */
export function seriesPoints(
  { series }: ChartSeries,
  xScale: ChartScale,
  yScale: ChartScale,
): SeriesPoint[] {
  return series
    .flatMap((item) => {
      const value = chartNumber(item.value);
      if (value === undefined) return [];
      return { item, value, x: xScale.position(item.name), y: yScale.position(value) };
    })
    .sort((a, b) => a.x - b.x)
    .map((point, index) => ({ ...point, index }));
}

export function colorOf(colors: ChartColors, series: ChartSeries, value: number): string {
  return colors.of(colors.scaleType === 'linear' ? value : series.name);
}

/** Highlighted, dimmed because another one is highlighted, or neither. */
export function highlight(
  { name }: ChartSeries,
  entries: readonly ChartEntry[],
): 'active' | 'inactive' | '' {
  if (!entries.length) return '';
  return entries.some((entry) => entry.name === name) ? 'active' : 'inactive';
}
