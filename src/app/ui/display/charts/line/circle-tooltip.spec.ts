/*
 * Covers each way a range can be open or closed, and a series name with markup, which must come
 * out escaped.
 */
import { circleTooltip } from './circle-tooltip';

it.each([
  [{}, '1.081,5'],
  [{ min: 2 }, '1.081,5 (≥2)'],
  [{ max: 5 }, '1.081,5 (≤5)'],
  [{ min: 2, max: 5 }, '1.081,5 (2 - 5)'],
])('tells a point and its range %j', (range, value) => {
  const point = { item: { name: 1, ...range }, value: 1081.5, x: 0, y: 0, index: 0 };
  expect(circleTooltip('<b>Peso', '01/12', point)).toBe(
    '<span class="tooltip-label">&lt;b&gt;Peso • 01/12</span>' +
      `<span class="tooltip-val">${value}</span>`,
  );
});
