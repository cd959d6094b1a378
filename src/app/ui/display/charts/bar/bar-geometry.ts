import { barPathWithCorners } from '#ui/display/charts/frame/bar-path-with-corners';
import {
  type ChartDataItem,
  type ChartName,
  chartNumber,
  chartText,
} from '#ui/display/charts/frame/chart-data';
import type { ChartScale } from '#ui/display/charts/frame/chart-scales';

/** The largest width of a bar, in px. A chart with few bars leaves room between them. */
const WIDEST = 64;
const ROUNDING = 6;

export interface ChartBar {
  /** 0 if the value is missing. */
  value: number;
  label: ChartName;
  missing: boolean;
  data: ChartDataItem;
  x: number;
  /** The upper edge. */
  y: number;
  width: number;
  height: number;
  /** The bar's outline as an SVG path. Empty if no bar is drawn. */
  path: string;
}

/** The label of a bar. Dates are formatted. */
export function barLabel({ name }: ChartDataItem): ChartName {
  return name instanceof Date ? chartText(name) : name;
}

/**
 * The gap between two bars as a share of a step, so that it is `gap` px wide. If that left less than 1 px for a
 * bar, the gaps become narrower.
 */
export function gapShare(count: number, width: number, gap: number): number {
  const step = (width + gap) / Math.max(1, count);
  return step - gap < 1 ? 0.2 : gap / step;
}

interface DomainEnds {
  min?: number;
  max?: number;
  ticks?: readonly number[] | null;
}

/** The lowest and the highest value of the y axis. It includes 0, unless `min` says otherwise. */
export function barDomain(
  items: readonly ChartDataItem[],
  { min, max, ticks }: DomainEnds,
): readonly [number, number] {
  const values = items.map(({ value }) => chartNumber(value)).filter((value) => value != null);
  const marks = ticks?.every((tick) => chartNumber(tick) != null) ? ticks : [];
  const low = Math.min(min || 0, ...values, ...marks);
  const high = Math.max(max || 0, ...values, ...marks);
  // If all values are equal, the axis begins at 0: otherwise the bars would have no height.
  return low < high ? [low, high] : [Math.min(0, high), Math.max(0, high)];
}

interface BarLook {
  /** Rounds the corners at the bar's end. */
  round?: boolean;
  noBarWhenZero?: boolean;
  read?: (item: ChartDataItem) => unknown;
}

export function chartBars(
  items: readonly ChartDataItem[],
  xScale: ChartScale,
  yScale: ChartScale,
  { round = false, noBarWhenZero = true, read = ({ value }) => value }: BarLook = {},
): ChartBar[] {
  const width = Math.min(Math.round(xScale.bandwidth) || 1, WIDEST);
  const indent = Math.max(0, (xScale.bandwidth - WIDEST) / 2);
  const foot = yScale.position(Math.max(Number(yScale.domain[0]), 0));
  return items.map((data) => {
    const known = chartNumber(read(data));
    const value = known ?? 0;
    const label = barLabel(data);
    const x = xScale.position(label) + indent;
    const end = yScale.position(value);
    const y = value < 0 ? yScale.position(0) : end;
    const height = Math.abs(end - foot);
    return {
      value,
      label,
      missing: known == null,
      data,
      x,
      y,
      width,
      height,
      path: value || !noBarWhenZero ? barPath(x, y, width, height, round, value < 0) : '',
    };
  });
}

/** The outline of a bar. Its end is round: the upper one, or for a negative value (`down`) the lower one. */
export function barPath(
  x: number,
  y: number,
  width: number,
  height: number,
  round: boolean,
  down = false,
): string {
  // Round the height down to whole pixels. The rest is missing at the bar's end, so that it still stands on the
  // axis.
  const whole = Math.max(1, Math.floor(height));
  const start = down ? y : y + height - whole;
  const radius = Math.min(ROUNDING, width / 2, whole);
  // Thin bars have no corners: a chart with hundreds of bars is drawn faster without.
  if (!round || radius < 1) {
    return `M${x.toFixed(2)},${start.toFixed(2)}h${width}v${whole}h${-width}z`;
  }
  return barPathWithCorners(x, start, width, whole, radius, [!down, !down, down, down]);
}

/** The bar's text for screen readers. A blood pressure has its lower value, too. */
export function spokenBar({ label, missing, value }: ChartBar, lower?: ChartBar): string {
  const text = `${chartText(label)} ${missing ? 'sem valor' : chartText(value)}`;
  return lower?.value ? `${text}/${chartText(lower.value)}` : text;
}

/** The text in the balloon of a bar: "7,5", or "120/80" for a blood pressure. */
export function balloonText({ value, extra }: ChartDataItem, pressure: boolean): string {
  const known = chartNumber(value);
  const display = extra?.display ?? '';
  if (!pressure && extra?.eficiencia) return `${chartText(extra.eficiencia)}${display}`;
  if (known == null) return '–';
  const text = chartText(Number(known.toFixed(2)));
  return pressure ? text + display : text;
}
