/**
 * Tells which corners of a bar are round, in the order in which `barPathWithCorners` unpacks them.
 */
export type BarCorners = readonly [
  topLeft: boolean,
  topRight: boolean,
  bottomLeft: boolean,
  bottomRight: boolean,
];

/** The SVG path of a rectangle. The flags tell which of its corners are round. */
export function barPathWithCorners(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  [topLeft, topRight, bottomLeft, bottomRight]: BarCorners,
): string {
  const w = Math.floor(width) || 1;
  const h = Math.floor(height) || 1;
  const r = radius;
  const arc = (dx: number, dy: number) => `a${r},${r} 0 0 1 ${dx},${dy}`;
  // Runs clockwise from the end of the top left corner. Round or square, a corner covers `r` both
  // ways, so a width of 10 with radius 2 leaves `h6`.
  return [
    `M${x + r},${y}`,
    `h${w - 2 * r}`,
    topRight ? arc(r, r) : `h${r}v${r}`,
    `v${h - 2 * r}`,
    bottomRight ? arc(-r, r) : `v${r}h${-r}`,
    `h${2 * r - w}`,
    bottomLeft ? arc(-r, -r) : `h${-r}v${-r}`,
    `v${2 * r - h}`,
    topLeft ? arc(r, -r) : `v${-r}h${r}`,
    'z',
  ].join('');
}
