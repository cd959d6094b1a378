import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { pictures } from './list.ts';
import { lookOf, paint } from './looks.ts';
import { openRaster } from './raster.ts';
import type { Drawing } from './scenes.ts';

/** The paths of a line in list.ts: "a{b,}.svg" means ab.svg and a.svg. */
function pathsOf(line: string): string[] {
  const [all, before, words, after] = /^(.*?)\{(.*?)\}(.*)$/.exec(line) ?? [];
  if (!all) return [line];
  return words.split(',').flatMap((word) => pathsOf(before + word + after));
}

const sizes: Record<string, number> = { medium: 0.75, small: 0.5 };

/** The end of the path ("-small", "-medium") decides the size. */
function svgOf(path: string, { width, height, shapes }: Drawing): string {
  const scale = sizes[/-(medium|small)\.svg$/.exec(path)?.[1] ?? ''] ?? 1;
  const size = width === 240 ? scale : 1;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width * size}" height="${height * size}" viewBox="0 0 ${width} ${height}">${paint(shapes, lookOf(path))}</svg>\n`;
}

const raster = await openRaster();
for (const [line, drawing] of Object.entries(pictures)) {
  for (const path of pathsOf(line)) {
    const svg = svgOf(path, drawing);
    const file = join('src/assets', path);
    mkdirSync(dirname(file), { recursive: true });
    // Twice the size at which pages show the picture, for the sharp screens of phones.
    const size = [2 * drawing.width, 2 * drawing.height] as const;
    if (path.endsWith('.png')) writeFileSync(file, await raster.png(svg, ...size));
    else if (path.endsWith('.jpg')) writeFileSync(file, await raster.jpg(svg, ...size));
    else writeFileSync(file, svg);
  }
}
await raster.close();
