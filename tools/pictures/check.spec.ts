import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { afterAll, beforeAll, expect, it } from 'vitest';

import { missingPictures } from './check.ts';

let project: string;

beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'pictures-'));
  for (const picture of [
    'star-blue.svg',
    'star-green.svg',
    'dezeviz/logo.svg',
    'odonto/logo.svg',
    'singular/logo.svg',
    'singular/card/front.png',
  ]) {
    write(`src/assets/img/${picture}`, '');
  }
  write('src/assets/svgs/illustration-symbols/root/done-large.svg', '');
});

afterAll(() => rmSync(project, { recursive: true }));

function write(file: string, text: string): void {
  mkdirSync(dirname(join(project, file)), { recursive: true });
  writeFileSync(join(project, file), text);
}

function missing(file: string, text: string): string[] {
  write(file, text);
  const faults = missingPictures(project);
  rmSync(join(project, file));
  return faults;
}

const byTheme = (one: string, other: string) =>
  `const cor = environment.theme === 'dezeviz' ? '${one}' : '${other}';\nshow(\`assets/img/star-\${cor}.svg\`);`;
const helper = (name: string) =>
  `const star = (cor: string) => 'assets/img/star-' + cor + '.svg';\nshow(star('blue'), star('${name}'));`;

it.each([
  ['src/a.ts', byTheme('blue', 'green')],
  ['src/a.ts', helper('green')],
  ['src/a.ts', 'show(`assets/img/star-${member.colour}.svg`);'],
  ['src/a.ts', 'show(`assets/img/${environment.assetImgUri}/card/front.png`);'],
  ['src/a.ts', `if (ehSeguradora()) show('./assets/img/star-blue.svg?ver=1');`],
  ['src/a.ts', `// 'assets/img/none.svg'`],
  ['src/a.spec.ts', `show('assets/img/none.svg');`],
])('finds the pictures of %s: %s', (file, text) => {
  expect(missing(file, text)).toEqual([]);
});

it.each([
  ['src/a.ts', `\nshow('assets/img/none.svg');`, 'src/a.ts:2 names assets/img/none.svg,'],
  ['src/a.ts', byTheme('blue', 'red'), 'src/a.ts:2 names assets/img/star-red.svg,'],
  ['src/a.ts', helper('red'), 'src/a.ts:1 names assets/img/star-red.svg,'],
  ['src/a.ts', 'show(`assets/img/sun-${member.colour}.svg`);', 'assets/img/sun-*.svg,'],
  [
    'src/a.ts',
    'show(`assets/img/${environment.assetImgUri}/logo.svg`);',
    'assets/img/faculdadevestra/logo.svg,',
  ],
  ['src/a.ts', 'const template = `<img src="assets/img/none.svg" />`;', 'assets/img/none.svg,'],
  [
    'src/a.html',
    '<p>\n<img src="assets/img/none.svg" />',
    'src/a.html:2 names assets/img/none.svg',
  ],
  ['src/a.html', `<img [src]="foto() || 'assets/img/none.svg'" />`, 'assets/img/none.svg,'],
  [
    'src/a.html',
    `<img [src]="'done' | illustrationSymbol: 'lg'" />`,
    'assets/svgs/illustration-symbols/dezeviz/done-large.svg,',
  ],
  [
    'src/a.ts',
    `show(new IllustrationSymbolPipe().transform('done', 'lg'));`,
    'assets/svgs/illustration-symbols/dezeviz/done-large.svg,',
  ],
  [
    'src/a.scss',
    `@each $cor in blue, red { b { background: url('/assets/img/star-#{$cor}.svg'); } }`,
    'assets/img/star-red.svg,',
  ],
  ['backend/areas/a.ts', `const answer = { img: 'assets/img/none.svg' };`, 'assets/img/none.svg,'],
])('misses the one picture that %s names and nobody drew: %s', (file, text, fault) => {
  expect(missing(file, text)).toEqual([expect.stringContaining(fault)]);
});
