export type ChartPoint = readonly [x: number, y: number];

/** The way from the first point through all others, as commands of an SVG path. */
export type ChartCurve = (points: readonly ChartPoint[]) => string;

export const straight: ChartCurve = (points) =>
  points
    .slice(1)
    .map(([x, y]) => `L${round(x)},${round(y)}`)
    .join('');

export function linePath(points: readonly ChartPoint[], curve: ChartCurve): string {
  if (!points.length) return '';
  // With round ends even a line of no length shows, as a dot.
  return start(points[0]) + (points.length > 1 ? curve(points) : 'h0');
}

/** What lies between two lines that share their x values. */
export function areaPath(
  lower: readonly ChartPoint[],
  upper: readonly ChartPoint[],
  curve: ChartCurve,
): string {
  if (!lower.length) return '';
  const back = [...lower].reverse();
  return `${start(upper[0])}${curve(upper)}L${start(back[0]).slice(1)}${curve(back)}Z`;
}

function start([x, y]: ChartPoint): string {
  return `M${round(x)},${round(y)}`;
}

/** Finer than any screen, and a third of the text. */
function round(pixels: number): number {
  return Math.round(pixels * 100) / 100;
}
