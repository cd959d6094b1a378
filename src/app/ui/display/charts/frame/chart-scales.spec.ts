/*
 * Checks the ticks, labels and positions of the number, band and time scales.
 */
import { bandScale, linearScale } from './chart-scales';
import { timeScale } from './time-scale';

// For 0 to 893, 893 / 4 is 223.25, which becomes a step of 200. Equal ends have no step and give a
// single tick.
it.each<[readonly [number, number], number, string[]]>([
  [[0, 893], 4, ['0', '200', '400', '600', '800']],
  [[80.2, 81.1], 4, ['80,2', '80,4', '80,6', '80,8', '81,0']],
  [[-5, 5], 2, ['-5', '0', '5']],
  [[0, 2.4e6], 3, ['0', '1\u00a0mi', '2\u00a0mi']],
  [[0, 0], 3, ['0']],
  [[81, 81], 3, ['81']],
])('marks %j with about %i round values', (ends, count, ticks) => {
  const scale = linearScale(ends, [200, 0]);
  // Both calls need the same count, because it sets the step and thus the decimals.
  expect(scale.ticks(count).map(scale.format(count))).toEqual(ticks);
});

it('places whatever it is given on the screen', () => {
  // The distance between these ends would overflow to `Infinity`. The range runs backwards, so its
  // start, where `NaN` and `undefined` land, is 200.
  const huge = linearScale([-1.7e308, 1.7e308], [200, 0]);
  expect([-1.7e308, 0, 1.7e308, NaN, undefined].map(huge.position)).toEqual([
    200, 100, 0, 200, 200,
  ]);
});

it('leaves the same gap between all bands', () => {
  const names = ['a', 'b', 'c'];
  // The step is 100 / 2.75, about 36.36: a band of 27.27 and a gap of 9.09.
  const scale = bandScale(names, [0, 100], 0.25);
  const starts = names.map(scale.position);
  const ends = starts.map((start) => start + scale.bandwidth);
  expect(starts[1] - ends[0]).toBeCloseTo(starts[2] - ends[1]);
  expect(starts[0]).toBeCloseTo(0);
  expect(ends[2]).toBeCloseTo(100);
});

// `Date` reads these texts as local time, since they name no zone.
it.each([
  ['2026-12-20T13:02', '2026-12-20T13:41', 2, ['13:15', '13:30']],
  ['2026-12-11T08:00', '2026-12-20T07:00', 2, ['12/12', '19/12']],
  ['2025-12-21T00:00', '2026-12-20T00:00', 2, ['jan/26', 'jul/26']],
  ['2026-12-20T00:00', '2026-12-20T00:00', 2, ['20/12']],
])('marks the time from %s to %s by clock and calendar', (from, to, count, ticks) => {
  const scale = timeScale([new Date(from), new Date(to)], [0, 240]);
  expect(scale.ticks(count).map(scale.format(count))).toEqual(ticks);
});
