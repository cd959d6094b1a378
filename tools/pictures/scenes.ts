import { readFileSync } from 'node:fs';

import { friends, person } from './people.ts';
import { type Ink, at, box, circle, doorway, line, plant, shape, sun } from './shapes.ts';
import { cross } from './things.ts';

export interface Drawing {
  width: number;
  height: number;
  shapes: string;
}

export const drawing = (width: number, height: number, ...shapes: string[]): Drawing => ({
  width,
  height,
  shapes: shapes.join(''),
});

export const scene = (...shapes: string[]): Drawing => drawing(240, 176, doorway, ...shapes);
/** A scene without the doorway, for cards that have a colour of their own. */
export const figure = (...shapes: string[]): Drawing => drawing(240, 176, ...shapes);
export const spot = (...shapes: string[]): Drawing => drawing(64, 64, ...shapes);
export const marker = (...shapes: string[]): Drawing => drawing(40, 48, ...shapes);
/** A picture as wide as the page, with a background to its edges. */
export const banner = (ground: Ink, ...shapes: string[]): Drawing =>
  drawing(360, 176, box(ground, 0, 0, 360, 176), ...shapes);

/** A hand-drawn picture of src/assets, for pages that ask for it under another name. */
export function drawn(path: string, size: number): Drawing {
  const svg = readFileSync(`src/assets/${path}`, 'utf8');
  const width = Number(/viewBox="0 0 (\d+)/.exec(svg)?.[1]);
  return drawing(
    size,
    size,
    at(0, 0, size / width, svg.replaceAll(/<svg[^>]*>|<\/svg>|\n */g, '')),
  );
}

/** A person's head in a circle. */
export const portrait = (ground: Ink, looks: Parameters<typeof person>[0]): Drawing =>
  drawing(
    96,
    96,
    `<clipPath id="a"><circle cx="48" cy="48" r="48"/></clipPath><g clip-path="url(#a)">`,
    box(ground, 0, 0, 96, 96),
    at(-72, -32, 1, person(looks)),
    '</g>',
  );

export const smiley = (ink: Ink, mouth: string, eyes = 'M22 26v1M42 26v1'): Drawing =>
  spot(circle(ink, 32, 32, 28), line('hair-1', 5, eyes + mouth));

/** The logo: two arches, one with an arm around the other. */
export const mark = (large: Ink, small: Ink): Drawing =>
  drawing(
    40,
    40,
    shape(large, 'M4 36V20a12 12 0 0 1 24 0v16z'),
    shape(small, 'M20 36V26a8 8 0 0 1 16 0v10z'),
    circle(small, 30, 11, 5),
  );

const tree = (x: number, height = 40) =>
  line('deep', 5, `M${x} ${200 - height}v${height}`) + circle('main', x, 200 - height, 16);
const building = (ink: Ink, x: number, y: number, width: number) =>
  shape(ink, `M${x} 200V${y + width / 2}a${width / 2} ${width / 2} 0 0 1 ${width} 0V200z`);

/** A street with a clinic, for the covers of the guides. */
export const street = drawing(
  360,
  200,
  box('soft', 0, 0, 360, 200),
  circle('glow', 300, 44, 20),
  building('paper', 16, 92, 72),
  building('paper', 284, 104, 64),
  building('paper', 92, 40, 176),
  cross(180, 84, 12, 'warm'),
  [120, 152, 192, 224].map((x) => box('soft', x, 116, 16, 24, 8)).join(''),
  shape('main', 'M160 200v-28a20 20 0 0 1 40 0v28z'),
  tree(48),
  tree(276, 48),
  tree(328),
);

const hills = (...shapes: string[]): Drawing =>
  drawing(
    360,
    200,
    box('soft', 0, 0, 360, 200),
    circle('glow', 284, 56, 28),
    shape('main', 'M0 160q90-60 180-16t180-12v68H0z'),
    ...shapes,
  );
export const goal = hills(
  shape('deep', 'M0 200q60-28 120-20t240-8v28z'),
  line('paper', 6, 'M212 156V76'),
  shape('warm', 'M212 76h44l-12 14 12 14h-44z'),
);
export const calm = hills(
  at(60, 24, 1, person({ x: 120, skin: 1, hair: 'long', clothes: 'warm', calm: true })),
  at(212, 92, 0.6, plant(40)),
);

/** The background of the login page on tall phones: a doorway, whose floor continues under the form. */
export const entrance = (top: number): Drawing =>
  drawing(
    240,
    480,
    box('soft', 0, 0, 240, 480),
    at(0, top, 1, shape('paper', 'M36 480V100a84 84 0 0 1 168 0v76h36v304H0V176h36z'), sun),
    at(8, top, 1, friends),
  );

/** The background of the premium card, front and back: the facets of a gem. */
export const gem = (...shapes: string[]): Drawing =>
  drawing(
    340,
    214,
    box('deep', 0, 0, 340, 214),
    shape('main', 'M204 0h136v120L272 40z'),
    shape('hair-1', 'M340 120v94H180z'),
    ...shapes,
  );
export const gemstone = at(
  276,
  20,
  0.7,
  shape('soft', 'M18 12h28l12 14-26 28L6 26z'),
  line('deep', 4, 'M12 26h40M24 26l8 22 8-22-8-12z'),
);
