/*
 * Checks `placeTooltip` with one window and one tooltip size, while the rows vary the host's
 * position and the wished side and alignment.
 */
import { placeTooltip, type TooltipAlignment, type TooltipSide } from './tooltip-placement';

const window = { width: 360, height: 740 };
const body = { width: 200, height: 40 };

// Each row has a name, the host's left and top, the wish, the expected place and the caret. In the
// third, centring gives 340 + 10 - 100 = 250, the window allows 360 - 200 = 160, and the caret
// moves from 93 by those 90 to 183.
it.each<
  [string, [number, number], TooltipSide, TooltipAlignment, object, { top: number; left: number }]
>([
  [
    'above',
    [180, 300],
    'top',
    'center',
    { side: 'top', top: 250, left: 90 },
    { top: 40, left: 93 },
  ],
  [
    'below, where there is no room above',
    [180, 20],
    'top',
    'center',
    { side: 'bottom', top: 50, left: 90 },
    { top: -7, left: 93 },
  ],
  [
    'inside the window, with the caret on its host',
    [340, 300],
    'top',
    'center',
    { side: 'top', left: 160 },
    { top: 40, left: 183 },
  ],
  [
    'from the edge of its host',
    [20, 300],
    'bottom',
    'left',
    { side: 'bottom', top: 330, left: 13 },
    { top: -7, left: 10 },
  ],
  [
    'on the left, where there is no room on the right',
    [320, 300],
    'right',
    'top',
    { side: 'left', top: 293, left: 110 },
    { top: 10, left: 200 },
  ],
  [
    'above, where it is too wide for both sides',
    [180, 300],
    'right',
    'center',
    { side: 'top', top: 250, left: 90 },
    { top: 40, left: 93 },
  ],
])('stands %s', (_, [left, top], side, alignment, place, caret) => {
  const host = { left, top, width: 20, height: 20 };
  const found = placeTooltip(host, body, window, { side, alignment, spacing: 10 });
  // A row may leave out a value, as the third does with `top`.
  expect(found).toMatchObject({ ...place, caret });
});
