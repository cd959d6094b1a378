/*
 * Builds human figures as strings of SVG elements, with ink names in place of colours, and joins
 * them with props into ready groups. `person` stacks hair, body, worn shapes, head and face, and
 * asks `hairs` for the parts on either side of the head. SVG paints in text order, so the order of
 * joining decides what covers what. `friends` and `people` are built while the module loads, so
 * the constants they use must stand above them.
 */
import { type Ink, at, box, circle, line, plant, shape, sun } from './shapes.ts';
import { bigLens, cross, heart, laptop, phone } from './things.ts';

type Hair = 'short' | 'long' | 'bun' | 'curls' | 'none';

/**
 * Positions are in scene units, with the floor at 176. Whatever is left out gets its default in
 * `person`.
 */
interface Person {
  x: number;
  /** The middle of the head. */
  y?: number;
  /**
   * Becomes the end of an ink name: 2 gives `skin-2`. An `arm` added beside the person needs the
   * same number.
   */
  skin?: 1 | 2;
  hair?: Hair;
  hairInk?: Ink;
  clothes?: Ink;
  /** Eyes closed. */
  calm?: boolean;
  /** Half the width of the body. Children have a smaller body, with a head of the same size. */
  width?: number;
  /** Shapes drawn over the body and under the head, such as a coat. */
  wears?: string;
}

/** A person: the body is an arch, the head a circle. */
export function person(looks: Person): string {
  // `coat` has the same default for `y`. `doctorOnScreen` leaves it out of both, and the collar
  // fits only while the two agree.
  const { x, y = 76, skin = 1, hair = 'short', hairInk = 'hair-1', clothes = 'main' } = looks;
  const radius = looks.width ?? 40;
  const [behind, before] = hairs[hair](x, y, hairInk);
  // The top of the arch lies at y + 28, just below the head. With y 76 and radius 40 the sides are
  // 176 - 76 - 28 - 40 = 32 high, and the arch rises from 144 to 104. For a low head the sides
  // stop at 0, since a negative number after `v-` would break the path.
  const body = `M${x - radius} 176v-${Math.max(0, 176 - y - 28 - radius)}a${radius} ${radius} 0 0 1 ${2 * radius} 0V176z`;
  return [
    behind,
    shape(clothes, body),
    looks.wears ?? '',
    circle(`skin-${skin}`, x, y, 24),
    before,
    face(x, y + 4, looks.calm),
  ].join('');
}

/**
 * Open eyes are strokes one unit long, which the round ends of `line` turn into dots. Closed eyes
 * are arcs around the same centres, 8 units to each side. The mouth is the same for both.
 */
const face = (x: number, y: number, calm = false): string =>
  line(
    'hair-1',
    3,
    (calm
      ? `M${x - 11} ${y + 2}q3-3 6 0M${x + 5} ${y + 2}q3-3 6 0`
      : `M${x - 8} ${y}v1M${x + 8} ${y}v1`) + `M${x - 5} ${y + 9}q5 4 10 0`,
  );

/**
 * Half a circle of radius 26 over a head of 24, so no skin shows above it. Its lower edge rises to
 * a parting at x - 2, y - 12.
 */
const fringe = (x: number, y: number, ink: Ink) =>
  shape(ink, `M${x - 26} ${y - 2}a26 26 0 0 1 52 0c-14 0-22-4-28-10-6 6-14 10-24 10z`);

const hairs: Record<Hair, (x: number, y: number, ink: Ink) => [behind: string, before: string]> = {
  none: () => ['', ''],
  short: (x, y, ink) => ['', fringe(x, y, ink)],
  // The back hair reaches down to y + 44, past the top of the body at y + 28. The body is painted
  // later and hides what it overlaps.
  long: (x, y, ink) => [box(ink, x - 30, y - 28, 60, 72, 28), fringe(x, y, ink)],
  bun: (x, y, ink) => [circle(ink, x, y - 28, 12) + circle(ink, x, y - 4, 28), fringe(x, y, ink)],
  // The circle ends at y - 8 + 36 = y + 28, exactly where the body begins.
  curls: (x, y, ink) => [circle(ink, x, y - 8, 36), ''],
};

/** An arm: one thick line, with a hand at its end. */
const arm = (path: string, hand: [x: number, y: number], skin: 1 | 2, sleeve: Ink = 'deep') =>
  line(sleeve, 20, path) + circle(`skin-${skin}`, ...hand, 10);

/** A doctor's collar and stethoscope. The point is the middle of the head. */
const coat = (x: number, y = 76): string =>
  shape('paper', `M${x - 14} ${y + 26}l14 26 14-26z`) +
  line('deep', 5, `M${x - 22} ${y + 32}v18a13 13 0 0 0 26 0M${x + 22} ${y + 32}v34`) +
  circle('deep', x + 22, y + 70, 7);

/**
 * The bodies span 40 to 120 and 108 to 180, so the second person stands slightly in front of the
 * first.
 */
export const friends =
  person({ x: 80, y: 72, skin: 1, hair: 'curls' }) +
  person({ x: 144, y: 88, width: 36, skin: 2, hair: 'short', clothes: 'deep' });

/**
 * The point goes to both `person` and `coat`; moving only one would pull the collar away from the
 * neck.
 */
const doctor = (x = 120, y = 76) =>
  person({ x, y, skin: 2, hair: 'bun', hairInk: 'hair-2', wears: coat(x, y) });

/**
 * Each entry is bare shapes without a size; the caller wraps them in a drawing. Coordinates fit a
 * scene 240 wide, except in `row`, which reaches x = 352 and needs a banner.
 */
export const people = {
  doctor: doctor() + sun,
  doctorOnScreen: laptop(
    at(34, 35, 0.62, person({ x: 120, skin: 2, hair: 'bun', wears: coat(120) })) +
      cross(156, 80, 8, 'warm') +
      box('soft', 140, 108, 32, 8, 4) +
      box('soft', 140, 122, 20, 8, 4),
  ),
  familyDoctor:
    doctor(92, 68) +
    person({ x: 160, y: 108, width: 28, skin: 1, hair: 'curls', clothes: 'warm' }) +
    at(108, 24, 0.6, heart(0, 0, 'warm')),
  withMask:
    sun +
    person({ x: 120, skin: 1, hair: 'long' }) +
    line('paper', 3, 'M97 80l6 2M143 80l-6 2') +
    box('paper', 102, 80, 36, 22, 10) +
    line('soft', 3, 'M110 88h20M110 94h20'),
  thankful:
    person({ x: 112, skin: 2, hair: 'short', calm: true }) +
    arm('M86 150q18 12 34-2', [126, 144], 2) +
    at(148, 24, 0.9, heart(0, 0, 'warm')),
  cheering:
    sun +
    line('deep', 20, 'M92 124C72 112 64 92 68 68M148 124c20-12 28-32 24-56') +
    circle('skin-1', 68, 60, 11) +
    circle('skin-1', 172, 60, 11) +
    person({ x: 120, hair: 'curls' }) +
    cross(120, 140, 6, 'warm'),
  withPhone:
    person({ x: 92, skin: 1, hair: 'short' }) +
    at(
      72,
      8,
      0.95,
      phone(
        box('main', 98, 52, 44, 32, 8) +
          box('soft', 98, 92, 44, 8, 4) +
          circle('warm', 120, 128, 12),
      ),
    ) +
    arm('M108 148l40-10', [156, 134], 1),
  friends,
  nobody: bigLens(circle('soft', 112, 80, 16) + shape('soft', 'M84 128v-4a28 28 0 0 1 56 0v4z')),
  resting:
    circle('glow', 176, 48, 20) +
    box('deep', 56, 88, 96, 88, 24) +
    person({ x: 104, y: 76, skin: 2, hair: 'bun', hairInk: 'hair-2', calm: true }) +
    plant(184),
  thinking:
    person({ x: 112, skin: 1, hair: 'long', calm: true }) +
    circle('paper', 164, 96, 5) +
    circle('paper', 174, 80, 8) +
    at(160, 28, 0.75, heart(0, 0, 'warm')),
  mother:
    person({ x: 112, skin: 1, hair: 'long', calm: true }) +
    line('deep', 20, 'M84 140q20 28 64 12') +
    box('paper', 100, 124, 60, 36, 18) +
    circle('skin-1', 148, 132, 14) +
    line('hair-1', 3, 'M142 133q3-3 6 0M151 133q3-3 6 0'),
  playing:
    person({ x: 88, y: 72, skin: 2, hair: 'short' }) +
    person({ x: 156, y: 104, width: 26, skin: 2, hair: 'curls', clothes: 'warm' }) +
    box('deep', 108, 156, 20, 20, 4) +
    box('glow', 130, 156, 20, 20, 4) +
    box('soft', 119, 136, 20, 20, 4),
  stretching:
    line('deep', 24, 'M120 164l52-4') +
    line('skin-1', 16, 'M180 160l24-28') +
    person({ x: 104, skin: 1, hair: 'bun' }) +
    arm('M124 128l52-20', [184, 104], 1) +
    box('glow', 44, 168, 172, 8, 4),
  row: [
    person({ x: 48, y: 84, skin: 2, hair: 'bun', hairInk: 'hair-2', clothes: 'deep' }),
    person({ x: 312, y: 84, skin: 1, hair: 'short', clothes: 'deep' }),
    person({ x: 112, y: 76, skin: 1, hair: 'curls', clothes: 'warm' }),
    person({ x: 248, y: 76, skin: 2, hair: 'long', clothes: 'warm' }),
    person({ x: 180, y: 68, skin: 1, hair: 'none' }),
  ].join(''),
};
