import type { ChartDimensions, ChartSchemeType } from './chart-data';

export type ChartMargin = readonly [top: number, right: number, bottom: number, left: number];

export interface PlotAreaOptions {
  width: number;
  height: number;
  margin: ChartMargin;
  xAxis?: boolean;
  yAxis?: boolean;
  /** The height that the x axis has measured. */
  xAxisHeight?: number;
  yAxisWidth?: number;
  xAxisLabel?: boolean;
  yAxisLabel?: boolean;
  legend?: boolean;
  legendType?: ChartSchemeType;
  legendPosition?: ChartLegendPosition;
}

export type ChartLegendPosition = 'right' | 'below';

/** The plot area: what margins, axes and legend leave of the chart's size. */
export function plotArea(options: PlotAreaOptions): ChartDimensions {
  const [top, right, bottom, left] = options.margin;
  const columns = 12 - (options.legend ? legendColumns(options) : 0);
  let width = (options.width * columns) / 12 - right - left;
  let height = options.height - top - bottom;
  let xOffset = left;

  if (options.xAxis) {
    height -= 5 + (options.xAxisHeight ?? 0) + (options.xAxisLabel ? 30 : 0);
  }
  if (options.yAxis) {
    const label = options.yAxisLabel ? 30 : 0;
    width -= 5 + (options.yAxisWidth ?? 0) + label;
    xOffset += (options.yAxisWidth ?? 0) + 10 + label;
  }
  return {
    width: Math.max(0, Math.floor(width)),
    height: Math.max(0, Math.floor(height)),
    xOffset: Math.floor(xOffset),
  };
}

/** The width of a legend beside the drawing, in twelfths of the chart. */
export function legendColumns(legend: {
  legendType?: ChartSchemeType;
  legendPosition?: ChartLegendPosition;
}): number {
  if (legend.legendPosition === 'below') return 0;
  return legend.legendType === 'linear' ? 1 : 2;
}
