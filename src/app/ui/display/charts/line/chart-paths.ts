export type ChartPoint = readonly [x: number, y: number];

/** Draws a line from the first point through all others. Returns SVG path commands. */
export type ChartCurve = (points: readonly ChartPoint[]) => string;

export const straight: ChartCurve = (points) =>
  points
    .slice(1)
    .map(([x, y]) => `L${round(x)},${round(y)}`)
    .join('');

export function linePath(points: readonly ChartPoint[], curve: ChartCurve): string {
  if (!points.length) return '';
  // A single point becomes a line without length. With round line ends it is visible as a dot.
  return start(points[0]) + (points.length > 1 ? curve(points) : 'h0');
}

/** The path of the area between two lines with the same x values. */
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

/** Two decimals are finer than any screen, and make the path's text a third as long. */
function round(pixels: number): number {
  return Math.round(pixels * 100) / 100;
}
