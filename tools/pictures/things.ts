/*
 * Builds pictures as strings of SVG markup: the helpers and the raw tags give fragments, and `+`
 * joins them. A later fragment is painted over the earlier ones, so the order of the terms is the
 * order of the layers. Many things are drawn around the point 120,100 and take `on`, markup in the
 * same coordinates. Constants are put together once, when the module loads, so they must stand
 * below whatever they use; a function may use names declared further down.
 */
import { type Ink, at, box, circle, faces, icon, line, shape, tilt } from './shapes.ts';

/** Things in the middle of a scene. The argument is drawn on top of the thing. */

export const sheet = (on = text): string =>
  box('main', 76, 48, 80, 112, 16) + box('paper', 88, 36, 80, 112, 16) + on;

const row = (x: number, y: number, width: number, ink: Ink = 'soft') => box(ink, x, y, width, 8, 4);

const heading = row(100, 52, 40) + row(100, 68, 56);
/**
 * Continues the heading's steps of 16 units. `sheet` above has it as a default, which is read at
 * the call, so `sheet()` must not be called before this line has run.
 */
const text = heading + row(100, 84, 56) + row(100, 100, 32);
export const blank = heading + faces.asleep(128, 100);
/**
 * The columns share a base line at 132 (96 + 36, 76 + 56, 88 + 44): change a top and its height
 * together.
 */
export const bars =
  row(100, 52, 40) +
  box('soft', 100, 96, 12, 36, 4) +
  box('main', 118, 76, 12, 56, 4) +
  box('warm', 136, 88, 12, 44, 4);

/**
 * A row is 8 high, so `y + 4` puts the dot at its middle. Without `join('')` the array would bring
 * commas into the markup.
 */
export const clipboard = (on = ''): string =>
  box('main', 72, 40, 96, 124, 16) +
  box('paper', 84, 56, 72, 96, 8) +
  box('deep', 100, 32, 40, 20, 10) +
  [72, 92, 112].map((y) => circle('warm', 98, y + 4, 5) + row(110, y, 36)).join('') +
  on;

export const envelope = (on = ''): string =>
  box('main', 56, 64, 128, 96, 16) + line('soft', 8, 'M64 80l56 40 56-40') + on;

/**
 * The sheet comes first, so that the pocket hides its lower part. The pocket's edge runs from 96
 * at the sides to 136 in the middle, below both rows.
 */
export const openEnvelope =
  box('paper', 76, 32, 88, 112, 16) +
  row(92, 48, 40) +
  row(92, 64, 56) +
  shape('main', 'M56 96l64 40 64-40v64a16 16 0 0 1-16 16H72a16 16 0 0 1-16-16z') +
  line('paper', 8, 'M104 150l12 12 22-22');

export const phone = (on: string): string =>
  box('deep', 82, 24, 76, 152, 16) +
  box('paper', 90, 32, 60, 136, 10) +
  circle('deep', 120, 40, 3) +
  on;

/**
 * The heart's 64 units shrink to 32, so it fills 64 to 96 across and 72 to 104 down.
 */
export const card = (on = ''): string =>
  box('main', 44, 56, 152, 100, 16) +
  at(64, 72, 0.5, heart(0, 0, 'paper')) +
  row(120, 80, 60) +
  row(60, 120, 24) +
  row(92, 120, 24) +
  row(124, 120, 24) +
  on;

/** The point is the top left corner of a square of 64 units. */
export const heart = (x: number, y: number, ink: Ink = 'main'): string =>
  at(x, y, 1, shape(ink, 'M32 58 8 34a16 16 0 0 1 24-22 16 16 0 0 1 24 22z'));

/**
 * Doubled, the heart is 128 wide and runs from 56 to 184 and from 36 to 164, with its middle at
 * 120,100. `on` stays outside the scaling.
 */
export const bigHeart = (on = ''): string => at(56, 36, 2, heart(0, 0)) + on;

/**
 * The shackle's legs end at 88, and the body, which starts at 80, covers their ends.
 */
export const padlock =
  line('deep', 12, 'M92 88V64a28 28 0 0 1 56 0v24') +
  box('main', 72, 80, 96, 84, 24) +
  faces.awake(120, 112, 'paper');

export const key =
  line('warm', 8, 'M188 132v36M188 160h12') +
  `<circle fill="none" stroke="warm" stroke-width="8" cx="188" cy="120" r="12"/>`;

/**
 * The coloured head repeats the left, right and top edges of the paper and its corner radius of
 * 16, so both must change together.
 */
export const calendar = (on: string): string =>
  box('paper', 64, 48, 112, 116, 16) +
  shape('main', 'M64 84V64a16 16 0 0 1 16-16h80a16 16 0 0 1 16 16v20z') +
  line('deep', 8, 'M92 40v16M148 40v16') +
  on;

/**
 * Two rows of four, 24 units apart. Day 5 is the marked one: 5 % 4 is 1, which gives x = 76 + 24 =
 * 100, in the lower row at 124.
 */
export const days = [0, 1, 2, 3, 4, 5, 6, 7]
  .map((day) =>
    box(day === 5 ? 'warm' : 'soft', 76 + (day % 4) * 24, day < 4 ? 96 : 124, 16, 16, 6),
  )
  .join('');

/**
 * The ring lies 8 units inside the edge, 12 for the default radius, so `radius` must be more than
 * 8.
 */
export const coin = (x: number, y: number, radius = 20): string =>
  circle('warm', x, y, radius) +
  `<circle fill="none" stroke="glow" stroke-width="4" cx="${x}" cy="${y}" r="${radius - 8}"/>`;

const banknote = (y = 88): string =>
  box('main', 52, y, 136, 72, 12) +
  circle('soft', 120, y + 36, 18) +
  circle('soft', 72, y + 36, 6) +
  circle('soft', 168, y + 36, 6);

export const money =
  banknote(72) + [164, 152, 140].map((y) => box('warm', 148, y, 48, 8, 4)).join('') + coin(84, 148);

/** An open hand, with something lying on it. */
export const hand = (over: string): string =>
  over +
  line('skin-1', 20, 'M84 152h44q20 0 36-16') +
  line('skin-1', 12, 'M112 140h24') +
  box('main', 36, 128, 44, 48, 8);

export const briefcase =
  line('deep', 10, 'M96 72V60a12 12 0 0 1 12-12h24a12 12 0 0 1 12 12v12') +
  box('main', 52, 68, 136, 96, 16) +
  shape('deep', 'M52 100h136v8H52z') +
  box('warm', 108, 92, 24, 24, 6) +
  faces.asleep(120, 130, 'paper');

/**
 * The body spans 44 to 136 and the tail's tip is at 100,160, so the middle for `on` is 120,90.
 */
export const bubble = (on: string, ink: Ink = 'main'): string =>
  shape(
    ink,
    'M76 44h88a20 20 0 0 1 20 20v52a20 20 0 0 1-20 20h-36l-28 24v-24H76a20 20 0 0 1-20-20V64a20 20 0 0 1 20-20z',
  ) + on;

/**
 * The outer circles and the box all end at 128, which gives the cloud a flat base; the box fills
 * the gaps between the circles.
 */
export const cloud =
  circle('main', 84, 96, 32) +
  circle('main', 124, 72, 44) +
  circle('main', 164, 100, 28) +
  box('main', 64, 88, 120, 40, 20) +
  faces.worried(120, 88, 'paper');

/**
 * The handle starts about 23 units from the centre, inside the radius of 24, so the glass must be
 * drawn after it to hide that end.
 */
export const lens = (x = 152, y = 116): string =>
  line('deep', 10, `M${x + 16} ${y + 16}l22 24`) +
  `<circle fill="paper" stroke="deep" stroke-width="8" cx="${x}" cy="${y}" r="24"/>`;

export const folder = (on: string): string =>
  box('paper', 84, 36, 72, 80, 8) +
  row(96, 48, 32) +
  shape(
    'main',
    'M48 76a12 12 0 0 1 12-12h28l16 16h76a12 12 0 0 1 12 12v72a12 12 0 0 1-12 12H60a12 12 0 0 1-12-12z',
  ) +
  on;

/**
 * Drawn in small units and enlarged 1.8 times, strokes too: the 3 becomes 5.4. The strokes of
 * length 0.1 show as dots only with round line caps.
 */
export const tooth = (ink: Ink = 'paper'): string =>
  at(
    62,
    44,
    1.8,
    shape(
      ink,
      'M12 22a14 14 0 0 1 20-12 14 14 0 0 1 20 12c0 10-5 12-6 22-1 8-3 12-6 12-6 0-3-16-8-16s-2 16-8 16c-3 0-5-4-6-12-1-10-6-12-6-22z',
    ),
    line('hair-1', 3, 'M25 24v.1M39 24v.1M27 31q5 4 10 0'),
  );

export const shoe =
  shape(
    'main',
    'M60 108c18 4 30-4 38-20l20 18c12 9 34 10 50 14 16 5 20 16 20 32H68c-14 0-14-28-8-44z',
  ) +
  box('deep', 56, 152, 136, 16, 8) +
  line('paper', 6, 'M108 100l-10 13M122 111l-9 12M137 117l-8 12');

/**
 * The stroke has the ink of the fill: its round joins soften the points, and it widens the star by
 * 8 units on all sides.
 */
export const star = (on = ''): string =>
  `<path fill="main" stroke="main" stroke-width="16" stroke-linejoin="round" d="M120 48l17 34 37 6-27 27 6 37-33-17-33 17 6-37-27-27 37-6z"/>` +
  on;

export const cake =
  [96, 120, 144].map((x) => line('deep', 6, `M${x} 72v24`) + circle('glow', x, 62, 6)).join('') +
  box('main', 64, 92, 112, 76, 16) +
  line('paper', 12, 'M70 112q10 16 20 0t20 0 20 0 20 0 20 0') +
  box('deep', 48, 160, 144, 16, 8);

export const house = (on = ''): string =>
  box('main', 72, 88, 96, 88, 8) + line('deep', 16, 'M60 96l60-52 60 52') + on;

/**
 * Stands on 176, the bottom edge of `house` (88 + 88), and is centred on 120 like it.
 */
export const door = shape('paper', 'M104 176v-32a16 16 0 0 1 32 0v32z');

/**
 * Has small coordinates of its own, with the tip at 20,46; `on` must use them too.
 */
export const pin = (ink: Ink, on: string): string =>
  shape(ink, 'M20 46C8 34 3 26 3 19a17 17 0 0 1 34 0c0 7-5 15-17 27z') + on;

/**
 * `arm` is both the stroke's width and half its length: 10 gives bars 20 long and 10 thick, before
 * any line caps.
 */
export const cross = (x: number, y: number, arm: number, ink: Ink = 'paper'): string =>
  line(ink, arm, `M${x - arm} ${y}h${2 * arm}M${x} ${y - arm}v${2 * arm}`);

export const trophy =
  line('warm', 10, 'M84 64H60q0 36 32 40M156 64h24q0 36-32 40') +
  shape('main', 'M80 48h80v36a40 40 0 0 1-80 0z') +
  box('deep', 112, 116, 16, 40) +
  box('deep', 84, 152, 72, 16, 8) +
  faces.awake(120, 76, 'paper');

/**
 * The largest ring must come first, as each smaller one is painted on it. The arrow starts at the
 * common centre, 116,108.
 */
export const target =
  circle('main', 116, 108, 56) +
  circle('paper', 116, 108, 38) +
  circle('main', 116, 108, 20) +
  line('warm', 8, 'M116 108l56-56') +
  shape('warm', 'M164 60V40l16-16v20h20l-16 16z');

export const watch =
  box('deep', 92, 32, 56, 136, 16) +
  circle('main', 120, 100, 44) +
  circle('paper', 120, 100, 34) +
  at(96, 78, 0.75, heart(0, 0, 'warm'));

export const chart =
  line('paper', 6, 'M60 72v92h124') +
  box('paper', 76, 116, 20, 40, 6) +
  box('paper', 108, 96, 20, 60, 6) +
  box('paper', 140, 128, 20, 28, 6);

/** A screen: the argument is drawn on it, such as the person who speaks. */
export const laptop = (on: string): string =>
  box('deep', 52, 44, 136, 108, 12) +
  box('paper', 60, 52, 120, 92, 6) +
  on +
  box('main', 36, 152, 168, 16, 8);

/**
 * The phone is shrunk and moved first, then turned about 120,100; what is drawn on it goes along.
 */
export const mobile = (on: string): string => tilt(-8, 120, 100, at(12, 14, 0.9, phone(on)));

export const disc = (name: string, ink: Ink = 'paper', ground: Ink = 'main'): string =>
  circle(ground, 32, 32, 28) + icon(ink, name, 32, 32, 34);

export const softDisc = (name: string): string => disc(name, 'deep', 'soft');

export const barcode =
  row(100, 56, 40) +
  row(100, 72, 24) +
  line('deep', 4, 'M102 96v24M112 96v24M118 96v24M130 96v24M138 96v24');

/**
 * Neighbouring panels share their corners at the folds, x = 96 and x = 144; moving one alone opens
 * a gap.
 */
export const map =
  shape('paper', 'M52 116l44-12v60l-44 12zM144 116l44-12v60l-44 12z') +
  shape('glow', 'M96 104l48 12v60l-48-12z') +
  line('warm', 4, 'M64 152l20-12M156 144l20 4');

export const hourglass =
  box('deep', 76, 32, 88, 16, 8) +
  box('deep', 76, 160, 88, 16, 8) +
  shape('paper', 'M88 48h64q0 40-24 56 24 16 24 56H88q0-40 24-56-24-16-24-56z') +
  shape('main', 'M94 72h52q-6 20-26 32-20-12-26-32zM92 160q0-16 28-24 28 8 28 24z') +
  line('main', 4, 'M120 104v36');

/**
 * Nothing clips `on`: to stay within the rim it must keep within 47 units of 112,96.
 */
export const bigLens = (on: string): string =>
  line('deep', 16, 'M148 132l32 32') +
  `<circle fill="paper" stroke="deep" stroke-width="10" cx="112" cy="96" r="52"/>` +
  on;

/**
 * The bow comes first, so that the lid covers its lower part; the ribbon comes last, to run over
 * lid and box down to 176.
 */
export const gift =
  line('warm', 8, 'M120 72c-28 4-44-8-40-20s28-8 40 20c12-28 36-32 40-20s-12 24-40 20z') +
  box('main', 76, 96, 88, 80, 12) +
  box('deep', 64, 72, 112, 28, 10) +
  box('warm', 112, 72, 16, 104);
