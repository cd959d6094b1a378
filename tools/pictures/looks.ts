import { readFileSync } from 'node:fs';

import type { Ink } from './shapes.ts';

type Colours = Record<string, string>;

/** Which look a picture is for, told by a word in its path. The first that fits counts. */
const words: [word: RegExp, look: keyof typeof looks][] = [
  [/green|verde|singular|corvina/, 'singular'],
  [/orange|faculdade/, 'faculdadevestra'],
  [/blue|dezeviz|seguros|user2|agendamento|previdencia|programas-saude|atendimento-/, 'dezeviz'],
  [/odonto/, 'odonto'],
  [/zad-iziro|smiles|shoe/, 'bemestar'],
];

const looks = {
  dezeviz: fromLook('dezeviz'),
  odonto: fromLook('odonto'),
  singular: fromLook('singular'),
  faculdadevestra: fromLook('faculdadevestra'),
  bemestar: fromLine('bemestar'),
};

export const lookOf = (path: string): Colours =>
  looks[words.find(([word]) => word.test(path))?.[1] ?? 'singular'];

/** Writes the colours of a look where the shapes name their job. */
export function paint(shapes: string, look: Colours): string {
  return shapes.replaceAll(/(fill|stroke)="([a-z][a-z-]+(?:-\d)?)"/g, (all, attribute, ink: Ink) =>
    ink in look ? `${attribute}="${look[ink]}"` : all,
  );
}

/**
 * What is green in the cooperative takes the colours of the other apps, and what is blue in the health
 * insurer those of the dental one, which has the same pages: all but their own logos.
 */
export function repaint(svg: string, path: string, look: string): string {
  const painted = lookOf(path);
  const isShared =
    (painted === looks.singular && !/singular|zad-iziro/.test(path)) ||
    (painted === looks.dezeviz && look === 'odonto' && !/logo|lines/.test(path));
  if (!isShared || !(look in looks)) return svg;
  const own = looks[look as keyof typeof looks];
  return Object.entries(painted).reduce(
    (shapes, [name, colour]) => shapes.replaceAll(colour, own[name]),
    svg,
  );
}

function fromLook(name: string): Colours {
  const { brand, 'brand-deep': deep, 'brand-soft': soft, accent } = tokens(`looks/${name}.scss`);
  return { ...everywhere(), main: brand, deep, soft, warm: accent };
}

/** Wellness has a colour of its own in every look. */
function fromLine(name: string): Colours {
  const line = new RegExp(`\\[line='${name}'\\] \\{.*?\\}`, 's');
  const colours = tokens('lines.scss', line);
  return {
    ...fromLook('singular'),
    main: colours['line-ink'],
    deep: colours['line-on'],
    soft: colours['line-soft'],
  };
}

/** Light, paper, skin and hair. */
function everywhere(): Colours {
  const all = Object.entries(tokens('derived.scss'));
  return Object.fromEntries(all.map(([name, value]) => [name.replace('ill-', ''), value]));
}

function tokens(file: string, part = /.*/s): Colours {
  const text = part.exec(readFileSync(`src/theme/${file}`, 'utf8'))?.[0] ?? '';
  return Object.fromEntries(
    [...text.matchAll(/--([\w-]+): (#[\da-f]{3,6});/g)].map(([, name, value]) => [name, value]),
  );
}
