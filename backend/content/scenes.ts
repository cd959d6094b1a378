/** The colours of the room, the doorway, the main thing, its shade, and a warm detail. */
type Palette = [room: string, doorway: string, main: string, shade: string, warm: string];

/**
 * Palettes are read by position, so the order of the five colours matters: a swap still compiles,
 * as all are strings, but paints the wrong parts. Scenes share these arrays, so changing a colour
 * here changes each scene that uses the palette.
 */
const blue: Palette = ['#dce8ff', '#f0f4fd', '#004ecc', '#002d74', '#ff9d4d'];
const green: Palette = ['#cdeedd', '#edf7f1', '#0a8654', '#00401a', '#ff9d4d'];
/**
 * The warm detail is the main colour of purple here, so warm names a role and not a hue.
 */
const lime: Palette = ['#def4d3', '#f3faee', '#80d060', '#2a5a14', '#8438c4'];
/**
 * Coral and yellow mirror each other: the main colour of one is the warm detail of the other.
 */
const coral: Palette = ['#ffe3df', '#fff4f2', '#ff7b70', '#8f2222', '#fccc68'];
const yellow: Palette = ['#fff0cc', '#fffaee', '#fccc68', '#664600', '#ff7b70'];
const purple: Palette = ['#eddcff', '#f8f2ff', '#8438c4', '#3f0a6b', '#fccc68'];
/**
 * As in lime, the detail is a purple, which stands out where another orange would blend with the
 * main colour.
 */
const orange: Palette = ['#ffe6cf', '#fff6ee', '#ff8a26', '#823700', '#61149e'];
const teal: Palette = ['#d2f5ef', '#effbf9', '#3fd3bf', '#0a574d', '#ff9d4d'];

/**
 * The two skin tones. They stand outside the palettes, so a person looks the same whatever the
 * colours of the scene. The arms in solidariedade use them too.
 */
const dark = '#8a5238';
const light = '#e3a985';
/**
 * Also the colour of the eyes and mouth that person draws, and of the closed eyes in sono and
 * mente, so a change here alters faces as well as hair.
 */
const hair = '#2b2230';

/**
 * Like the three helpers below, this returns SVG markup as text and inserts its arguments without
 * escaping, so a quotation mark in one would end the attribute. For person with x 150 and top 70,
 * the body path is M114 200v-64a36 36 0 0 1 72 0v64z: it rises from the floor to y = 136, and the
 * arc of radius 36 peaks at y = 100.
 */
export const fill = (color: string, d: string) => `<path fill="${color}" d="${d}"/>`;
/**
 * The fill is switched off because SVG would otherwise fill even an open path with black. The
 * round caps add half the width at both ends, which lets a tiny stroke serve as an eye: one unit
 * long and 3 wide, it shows as a mark 4 high.
 */
const line = (color: string, width: number, d: string) =>
  `<path fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${d}"/>`;
/**
 * Takes the centre, whereas box takes the top left corner; keep this in mind when lining up the
 * two.
 */
const dot = (color: string, cx: number, cy: number, r: number) =>
  `<circle fill="${color}" cx="${cx}" cy="${cy}" r="${r}"/>`;
/**
 * Corners are rounded by 8 unless told otherwise. Pass 0 for parts that must end square, such as
 * the label in remedio or the ribbon in presente. Half the height gives fully round ends, as in
 * the 28 by 12 sleeve of vacina with 6.
 */
export const box = (color: string, x: number, y: number, width: number, height: number, rx = 8) =>
  `<rect fill="${color}" x="${x}" y="${y}" width="${width}" height="${height}" rx="${rx}"/>`;

/** Head and shoulders of a person, who stands on the floor at y = 200. */
const person = (x: number, top: number, skin: string, hairColor: string, clothes: string) =>
  fill(clothes, `M${x - 36} 200v${top + 66 - 200}a36 36 0 0 1 72 0v${200 - top - 66}z`) +
  dot(hairColor, x, top, 24) +
  dot(skin, x, top + 6, 19) +
  line(hair, 3, `M${x - 7} ${top + 5}v1M${x + 7} ${top + 5}v1M${x - 5} ${top + 13}q5 4 10 0`);

/**
 * The draw function gets its palette as an argument, so the same drawing can be done in other
 * colours. It returns its elements from back to front, because SVG paints later elements over
 * earlier ones. No scene below draws with the room colour, and only agenda uses the doorway's.
 */
export type Scene = [palette: Palette, draw: (palette: Palette) => string[]];

/**
 * Reordering a list changes what hides what: in familia the smallest person comes last, to stand
 * in front. Fixed colours fill in where the palette has none that fits, such as the coral fruit in
 * alimentacao. consulta repeats blue with a darker doorway, as the white coat would hardly show
 * against the usual one. Repeated parts are computed: agenda makes 3 rows of 3 days and adds a
 * warm one beside the middle row, and cinema lifts every second popcorn by 12, giving y = 72, 60,
 * 72, 60, 72. satisfies checks each entry yet keeps the exact scene names in the type.
 */
export const scenes = {
  vacina: [
    green,
    ([, , main, shade, warm]) => [
      person(150, 70, dark, hair, main),
      box('#fff', 120, 132, 28, 12, 6),
      box('#fff', 214, 84, 28, 64, 6),
      box(warm, 214, 116, 28, 32, 6),
      line(shade, 6, 'M228 84v-20M214 60h28M228 148v24'),
    ],
  ],
  caminhada: [
    teal,
    ([, , main, shade, warm]) => [
      dot(warm, 248, 48, 18),
      fill(
        main,
        'M104 148c20 4 32-4 40-20l20 16c10 8 40 10 56 14 14 4 16 14 16 24H112c-12 0-12-20-8-34z',
      ),
      box('#fff', 104, 182, 136, 12, 6),
      line('#fff', 5, 'M152 138l-10 12M166 148l-10 12M180 154l-8 12'),
      line(shade, 5, 'M64 120h24M52 144h28M64 168h20'),
    ],
  ],
  sono: [
    purple,
    ([, , main, , warm]) => [
      fill(warm, 'M236 32a28 28 0 1 0 20 44 34 34 0 0 1-20-44z'),
      box('#fff', 104, 116, 64, 36, 16),
      dot(hair, 142, 108, 22),
      dot(light, 146, 112, 17),
      line(hair, 3, 'M136 113q4 3 8 0M150 113q4 3 8 0'),
      fill(main, 'M96 200v-40a24 24 0 0 1 24-24h112a32 32 0 0 1 32 32v32z'),
    ],
  ],
  alimentacao: [
    green,
    ([, , main, shade, warm]) => [
      dot(warm, 156, 96, 22),
      fill(main, 'M176 108c-4-36 16-56 44-60 4 32-12 56-44 60z'),
      dot('#ff7b70', 208, 100, 18),
      fill('#fff', 'M108 116h144a72 60 0 0 1-44 60h-56a72 60 0 0 1-44-60z'),
      box(shade, 144, 180, 72, 10, 5),
    ],
  ],
  sorriso: [
    lime,
    ([, , main, shade, warm]) => [
      fill(
        main,
        'M124 84a32 32 0 0 1 56-24 32 32 0 0 1 56 24c0 26-12 32-16 60-3 20-8 32-16 32-14 0-8-40-24-40s-10 40-24 40c-8 0-13-12-16-32-4-28-16-34-16-60z',
      ),
      line(shade, 5, 'M160 92v2M200 92v2M168 110q12 10 24 0'),
      box(warm, 252, 72, 10, 104, 5),
      box('#fff', 240, 64, 16, 36, 6),
    ],
  ],
  economia: [
    purple,
    ([, , main, , warm]) => [
      fill(
        '#8ed67a',
        'M180 112a44 44 0 0 1-44-44 44 44 0 0 1 44 44zM180 100a40 40 0 0 1 40-40 40 40 0 0 1-40 40z',
      ),
      line('#2a5a14', 6, 'M180 92v40'),
      fill(main, 'M132 128h96l-10 48a16 16 0 0 1-16 14h-44a16 16 0 0 1-16-14z'),
      dot(warm, 256, 180, 14),
      dot(warm, 256, 156, 14),
    ],
  ],
  casa: [
    yellow,
    ([, , main, shade, warm]) => [
      box(main, 128, 92, 104, 100, 8),
      line(shade, 14, 'M116 104l64-52 64 52'),
      fill(shade, 'M164 192v-40a16 16 0 0 1 32 0v40z'),
      box('#fff', 140, 116, 20, 20, 4),
      box('#fff', 200, 116, 20, 20, 4),
      dot(warm, 268, 172, 20),
    ],
  ],
  familia: [
    coral,
    ([, , main, shade, warm]) => [
      person(140, 60, dark, hair, main),
      person(216, 72, light, '#e6e3ea', shade),
      person(180, 116, dark, hair, warm),
    ],
  ],
  consulta: [
    ['#dce8ff', '#a9c6fb', '#004ecc', '#002d74', '#ff9d4d'],
    ([, , main, shade, warm]) => [
      person(180, 60, dark, hair, '#fff'),
      line(main, 6, 'M160 122v16a20 20 0 0 0 40 0v-16'),
      dot(main, 180, 164, 9),
      box(warm, 194, 144, 14, 4, 2),
      line(shade, 5, 'M284 84v24M272 96h24'),
    ],
  ],
  telemedicina: [
    blue,
    ([, , main, shade, warm]) => [
      box(shade, 132, 32, 96, 168, 16),
      box('#fff', 140, 44, 80, 156, 8),
      person(180, 92, light, hair, main),
      dot(warm, 244, 64, 18),
      line('#fff', 4, 'M238 64h12M244 58v12'),
    ],
  ],
  remedio: [
    coral,
    ([, , main, shade, warm]) => [
      box('#fff', 128, 76, 64, 116, 12),
      box(shade, 124, 56, 72, 24, 8),
      box(main, 128, 108, 64, 48, 0),
      line('#fff', 6, 'M160 120v24M148 132h24'),
      fill(warm, 'M208 168a16 16 0 0 1 16-16h16v32h-16a16 16 0 0 1-16-16z'),
      fill('#fff', 'M240 152h16a16 16 0 0 1 0 32h-16z'),
    ],
  ],
  agenda: [
    blue,
    ([, doorway, main, shade, warm]) => [
      box('#fff', 120, 56, 120, 124, 14),
      fill(main, 'M120 92V70a14 14 0 0 1 14-14h92a14 14 0 0 1 14 14v22z'),
      line(shade, 8, 'M148 44v24M212 44v24'),
      ...[108, 132, 156].flatMap((y) => [136, 162, 188].map((x) => box(doorway, x, y, 16, 14, 4))),
      box(warm, 212, 132, 16, 14, 4),
    ],
  ],
  exame: [
    teal,
    ([, , main, shade, warm]) => [
      box('#fff', 124, 40, 104, 144, 12),
      box(shade, 152, 32, 48, 16, 8),
      line(main, 6, 'M140 96h16l10-22 16 40 10-18h20'),
      box(main, 140, 132, 72, 8, 4),
      box(main, 140, 150, 48, 8, 4),
      dot(warm, 244, 164, 20),
      line('#fff', 5, 'M235 164l7 7 12-13'),
    ],
  ],
  agua: [
    blue,
    ([, , main, , warm]) => [
      fill('#fff', 'M132 60h96l-12 120a12 12 0 0 1-12 12h-48a12 12 0 0 1-12-12z'),
      fill(main, 'M138 104q21 12 42 0t42 0l-8 72a8 8 0 0 1-8 8h-52a8 8 0 0 1-8-8z'),
      dot(warm, 224, 60, 24),
      dot('#fff', 224, 60, 15),
    ],
  ],
  mente: [
    purple,
    ([, , main, , warm]) => [
      fill(main, 'M116 200c0-28 24-36 64-36s64 8 64 36z'),
      fill(main, 'M148 176v-44a32 32 0 0 1 64 0v44z'),
      dot(hair, 180, 72, 26),
      dot(light, 180, 80, 20),
      line(hair, 3, 'M168 80q4 3 8 0M184 80q4 3 8 0M175 90q5 3 10 0'),
      dot(warm, 248, 60, 8),
      dot(warm, 264, 92, 6),
    ],
  ],
  gestante: [
    coral,
    ([, , main, , warm]) => [
      person(172, 56, dark, hair, main),
      dot(main, 196, 160, 34),
      line(dark, 12, 'M152 140q20 28 52 24'),
      fill(warm, 'M196 152l-12-12a8 8 0 0 1 12-10 8 8 0 0 1 12 10z'),
    ],
  ],
  hospital: [
    green,
    ([, , main, shade, warm]) => [
      box('#fff', 116, 72, 128, 120, 8),
      box(main, 148, 44, 64, 148, 8),
      line('#fff', 9, 'M180 60v28M166 74h28'),
      ...[104, 132].flatMap((y) => [124, 220].map((x) => box(warm, x, y, 14, 16, 3))),
      fill(shade, 'M164 192v-32a16 16 0 0 1 32 0v32z'),
    ],
  ],
  estudo: [
    orange,
    ([, , main, shade, warm]) => [
      person(180, 52, dark, hair, warm),
      fill('#fff', 'M116 140q36-10 64 8 28-18 64-8v48q-36-10-64 8-28-18-64-8z'),
      line(shade, 3, 'M180 148v46'),
      dot(main, 272, 64, 16),
    ],
  ],
  laboratorio: [
    orange,
    ([, , main, shade, warm]) => [
      fill('#fff', 'M160 48h40v44l36 76a16 16 0 0 1-14 24h-84a16 16 0 0 1-14-24l36-76z'),
      fill(main, 'M146 128h68l18 40a12 12 0 0 1-12 16h-80a12 12 0 0 1-12-16z'),
      box(shade, 152, 40, 56, 12, 6),
      dot(warm, 168, 152, 7),
      dot('#fff', 196, 160, 6),
    ],
  ],
  formatura: [
    orange,
    ([, , main, shade, warm]) => [
      person(180, 76, light, hair, main),
      fill(shade, 'M180 28l64 24-64 24-64-24z'),
      line(warm, 5, 'M232 54v36'),
      dot(warm, 232, 96, 6),
    ],
  ],
  presente: [
    blue,
    ([, , main, shade, warm]) => [
      box(main, 124, 100, 112, 92, 8),
      box(shade, 116, 80, 128, 28, 8),
      box(warm, 170, 80, 20, 112, 0),
      line(warm, 10, 'M180 78c-36 0-36-36-14-30 10 4 14 18 14 30 0-12 4-26 14-30 22-6 22 30-14 30'),
    ],
  ],
  cinema: [
    yellow,
    ([, , main, shade, warm]) => [
      ...[140, 160, 180, 200, 220].map((x, i) => dot(main, x, 72 - (i % 2) * 12, 16)),
      fill('#fff', 'M124 84h112l-14 108h-84z'),
      fill(warm, 'M148 84h20l2 108h-16zM192 84h20l-6 108h-16z'),
      box(shade, 120, 78, 120, 10, 5),
    ],
  ],
  entrega: [
    coral,
    ([, , main, shade, warm]) => [
      box(main, 112, 72, 88, 92, 8),
      fill(warm, 'M200 104h32l20 28v32h-52z'),
      fill('#fff', 'M212 114h16l12 18h-28z'),
      dot(shade, 140, 168, 18),
      dot(shade, 224, 168, 18),
      dot('#fff', 140, 168, 7),
      dot('#fff', 224, 168, 7),
    ],
  ],
  solidariedade: [
    green,
    ([, , main, , warm]) => [
      fill(warm, 'M180 108l-34-34a24 24 0 0 1 34-32 24 24 0 0 1 34 32z'),
      line(dark, 24, 'M112 192c4-40 24-56 60-56'),
      line(light, 24, 'M248 192c-4-40-24-56-60-56'),
      line(main, 26, 'M110 196v-8M250 196v-8'),
    ],
  ],
  sol: [
    yellow,
    ([, , main, shade, warm]) => [
      dot(main, 180, 92, 36),
      line(
        main,
        8,
        'M180 36v-8M180 156v-8M124 92h-8M244 92h-8M140 52l-6-6M226 138l-6-6M220 52l6-6M134 138l6-6',
      ),
      box(warm, 220, 120, 36, 72, 10),
      box(shade, 228, 106, 20, 18, 5),
    ],
  ],
} satisfies Record<string, Scene>;
