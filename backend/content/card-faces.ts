/*
 * Draws both sides of a card as SVG pictures and returns them as Base64. The upper part is
 * coloured by the card's line and holds the title, name and number or the notes; the fields stand
 * below it on white. The font is read once, when the module loads, and embedded in each picture,
 * so loading fails if the font file is missing.
 */
import { readFileSync } from 'node:fs';

/**
 * Follows the keys of looks, so a new look there is at once a valid line.
 */
export type CardLine = keyof typeof looks;
export type Field = [label: string, value: string];

export interface CardContent {
  line: CardLine;
  brand: string;
  name: string;
  /** The card's number in its groups of digits. */
  number: string;
  /** The fields stand two in a line; an odd last one has a line of its own. */
  front: Field[];
  /**
   * Each note is wrapped by itself and followed by a blank line.
   */
  notes: string[];
  back: Field[];
}

const heart = 'M32 56 10.8 34.8a14 14 0 0 1 21.2-18.2 14 14 0 0 1 21.2 18.2z';
const tooth =
  'M32 14c5-4 20-6 21 9 .5 7-4 11-5 19s-2 14-6 14c-5 0-4-16-10-16s-5 16-10 16c-4 0-5-6-6-14s-5.5-12-5-19c1-15 16-13 21-9z';

/**
 * The ink must be readable on the ground, since the title, name, number and notes are all written
 * in it.
 */
const looks = {
  saude: {
    title: 'Saúde',
    ground: '#0a4fb8',
    ink: '#fff',
    emblem: `<path fill="#2a6fdd" d="${heart}"/><path fill="none" stroke="#0a4fb8" stroke-width="4" stroke-linecap="round" stroke-linejoin="round" d="M16 32h8l4-8 7 16 4-8h9"/>`,
  },
  odonto: {
    title: 'Odonto',
    ground: '#80d060',
    ink: '#14330a',
    emblem: `<path fill="#a3e389" d="${tooth}"/>`,
  },
  vida: {
    title: 'Vida',
    ground: '#ff7b70',
    ink: '#3b0808',
    emblem: `<path fill="#ff9f96" d="${heart}"/>`,
  },
};

const width = 320;
const top = 184;
const row = 54;

/** An SVG picture can't use the page's fonts: it brings its own. */
const font = readFileSync(
  new URL(
    '../../node_modules/@fontsource-variable/figtree/files/figtree-latin-wght-normal.woff2',
    import.meta.url,
  ),
).toString('base64');

/** The front and the back of an insurer's card, as Base64. */
export function cardFaces(card: CardContent): { front: string; back: string } {
  const { title, ink, emblem } = looks[card.line];
  const names = lines(card.name, 32);
  // The last line of the name stays at 130 and earlier ones move up by 20, so a name of two lines
  // stands at 110 and 130 and never reaches the number at 162.
  const front = [
    `<g transform="translate(206 -4) rotate(8) scale(2.1)">${emblem}</g>`,
    text(title, 20, 42, 22, 700, ink),
    text(card.brand, 20, 64, 14, 500, ink),
    ...names.map((name, i) => text(name, 20, 130 - (names.length - 1 - i) * 20, 16, 600, ink)),
    text(card.number, 20, 162, 22, 700, ink),
  ];
  const back = card.notes
    .flatMap((note) => [...lines(note, 36), ''])
    .map((note, i) => text(note, 20, 36 + i * 19, 14, 500, ink));
  // The fuller side decides for both, so that they are equally tall: 5 fields in front and 2 on
  // the back give 3 rows and a height of 184 + 24 + 3 * 54 = 370.
  const rows = Math.ceil(Math.max(card.front.length, card.back.length) / 2);
  return {
    front: face(card.line, front, card.front, rows),
    back: face(card.line, back, card.back, rows),
  };
}

function face(line: CardLine, coloured: string[], fields: Field[], rows: number): string {
  const height = top + 24 + rows * row;
  const below = fields.flatMap(([label, value], index) => {
    const x = index % 2 ? 166 : 20;
    const y = top + 34 + Math.floor(index / 2) * row;
    // A last field in the left column has the whole width, so about 34 letters fit instead of 16.
    const room = index === fields.length - 1 && x === 20 ? 34 : 16;
    // Longer values shrink to fit: 20 letters in a room of 16 get size 12.8. An empty value
    // divides by zero, which gives Infinity, and so keeps 16.
    const size = Math.min(16, (16 * room) / value.length);
    return [text(label, x, y, 14, 500, '#535d70'), text(value, x, y + 22, size, 600, '#222a36')];
  });
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 2}" height="${height * 2}">` +
    `<style>@font-face{font-family:card;font-weight:300 900;src:url(data:font/woff2;base64,${font})}` +
    'text{font-family:card,sans-serif;font-variant-numeric:tabular-nums}</style>' +
    `<rect width="${width}" height="${height}" fill="#fff"/>` +
    `<rect width="${width}" height="${top}" fill="${looks[line].ground}"/>` +
    [...coloured, ...below].join('') +
    '</svg>';
  return Buffer.from(svg).toString('base64');
}

function text(words: string, x: number, y: number, size: number, weight: number, ink: string) {
  // A single pass, so the & of a new character reference isn't escaped again.
  const safe = words.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${ink}">${safe}</text>`;
}

/**
 * Breaks at spaces into the longest pieces of at most this many letters: "Ana Maria Souza" at 10
 * gives "Ana Maria" and "Souza". Empty words match nothing and give an empty list.
 */
function lines(words: string, letters: number): string[] {
  return words.match(new RegExp(`\\S.{0,${letters - 1}}(?=\\s|$)`, 'g')) ?? [];
}
