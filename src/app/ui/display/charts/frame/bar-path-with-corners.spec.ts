/*
 * Compares the whole path text, so even commands of length 0 must stay as they are.
 */
import { type BarCorners, barPathWithCorners } from './bar-path-with-corners';

const square: BarCorners = [false, false, false, false];

// Sizes are cut to whole pixels but not to 0: 25.7 gives 25, and 0.5 gives 1.
it.each<[string, Parameters<typeof barPathWithCorners>, string]>([
  ['square corners', [0, 0, 10, 20, 2, square], 'M2,0h6h2v2v16v2h-2h-6h-2v-2v-16v-2h2z'],
  [
    'round corners',
    [0, 0, 10, 20, 2, [true, true, true, true]],
    'M2,0h6a2,2 0 0 1 2,2v16a2,2 0 0 1 -2,2h-6a2,2 0 0 1 -2,-2v-16a2,2 0 0 1 2,-2z',
  ],
  ['part of a pixel', [0, 40, 300, 25.7, 0, square], 'M0,40h300h0v0v25v0h0h-300h0v0v-25v0h0z'],
  ['no size at all', [0, 0, 0, 0.5, 0, square], 'M0,0h1h0v0v1v0h0h-1h0v0v-1v0h0z'],
])('draws a bar with %s', (_, bar, path) => {
  expect(barPathWithCorners(...bar)).toBe(path);
});
