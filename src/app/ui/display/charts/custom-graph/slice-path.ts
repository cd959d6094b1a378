const OUTER = 50;
const INNER = 32.5;

/**
 * The SVG path of a slice of a ring. `from` and `to` are shares of the full turn (0 to 1), clockwise from the
 * top.
 */
export function slicePath(from: number, to: number): string {
  // Draw each arc in two halves: an arc all the way round would end where it begins, and SVG would draw
  // nothing.
  const way = [from, (from + to) / 2, to];
  const [outerStart, ...outer] = way.map((share) => pointAt(share, OUTER));
  const [innerEnd, ...inner] = way.reverse().map((share) => pointAt(share, INNER));
  const arcs = (radius: number, sweep: 0 | 1, points: string[]) =>
    points.map((point) => `A${radius},${radius} 0 0 ${sweep} ${point}`).join('');
  // A full ring needs no line between its outer and its inner circle.
  const edge = to - from < 1 ? 'L' : 'M';
  return `M${outerStart}${arcs(OUTER, 1, outer)}${edge}${innerEnd}${arcs(INNER, 0, inner)}Z`;
}

function pointAt(share: number, radius: number): string {
  const angle = 2 * Math.PI * share;
  return `${(radius * Math.sin(angle)).toFixed(2)},${(-radius * Math.cos(angle)).toFixed(2)}`;
}
