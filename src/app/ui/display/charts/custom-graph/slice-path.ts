const OUTER = 50;
const INNER = 32.5;

/** A part of a ring, from one share of the turn to another, clockwise from the top. */
export function slicePath(from: number, to: number): string {
  // In two halves, since an arc all the way round would end where it begins, and be nothing.
  const way = [from, (from + to) / 2, to];
  const [outerStart, ...outer] = way.map((share) => pointAt(share, OUTER));
  const [innerEnd, ...inner] = way.reverse().map((share) => pointAt(share, INNER));
  const arcs = (radius: number, sweep: 0 | 1, points: string[]) =>
    points.map((point) => `A${radius},${radius} 0 0 ${sweep} ${point}`).join('');
  // A whole ring has no edge between its two circles.
  const edge = to - from < 1 ? 'L' : 'M';
  return `M${outerStart}${arcs(OUTER, 1, outer)}${edge}${innerEnd}${arcs(INNER, 0, inner)}Z`;
}

function pointAt(share: number, radius: number): string {
  const angle = 2 * Math.PI * share;
  return `${(radius * Math.sin(angle)).toFixed(2)},${(-radius * Math.cos(angle)).toFixed(2)}`;
}
