/**
 * Writes src/theme/figtree-pt.woff2 and its style sheet: the characters that Portuguese needs, in every weight.
 * That is half of the whole font, which then loads only for other characters. Run `npm run font` after an
 * update of the font's package.
 */
import { readFileSync, writeFileSync } from 'node:fs';

import subsetFont from 'subset-font';

const ascii = String.fromCharCode(...Array.from({ length: 95 }, (_, place) => 32 + place));
const letters = 'ÀÁÂÃÇÉÊÍÑÓÔÕÚÜàáâãçéêíñóôõúü';
const signs = '\u00a0ªº°·–—‘’“”•…€';
const text = ascii + letters + signs;

const font = readFileSync(
  'node_modules/@fontsource-variable/figtree/files/figtree-latin-wght-normal.woff2',
);
const subset = await subsetFont(font, text, {
  targetFormat: 'woff2',
  // Kerning, characters that change their form when bold, and digits of equal width for columns of amounts.
  keepFeatures: ['kern', 'rvrn', 'tnum'],
  // The font's licence and the URL of the licence: it must travel with the font.
  preserveNameIds: [13, 14],
});
writeFileSync('src/theme/figtree-pt.woff2', subset);

const codes = [...new Set(text)].map((sign) => sign.charCodeAt(0)).sort((a, b) => a - b);
const starts = codes.filter((code) => !codes.includes(code - 1));
const ends = codes.filter((code) => !codes.includes(code + 1));
const hex = (code: number) => code.toString(16).toUpperCase();
const ranges = starts.map((start, place) =>
  start === ends[place] ? `U+${hex(start)}` : `U+${hex(start)}-${hex(ends[place])}`,
);
writeFileSync(
  'src/theme/figtree-pt.css',
  `/* Written by tools/font.ts (npm run font). */
@font-face {
  font-family: 'Figtree Variable';
  font-display: swap;
  font-weight: 300 900;
  src: url('./figtree-pt.woff2') format('woff2-variations');
  unicode-range:
    ${ranges.join(',\n    ')};
}
`,
);
