import { readFileSync } from 'node:fs';

import type { Ink } from './shapes.ts';

type Colours = Record<string, string>;

/** The look of a picture, by words in its path. The first match counts. */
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

/** Replaces the names of colours, such as "main", by the colours of a look. */
export function paint(shapes: string, look: Colours): string {
  return shapes.replaceAll(/(fill|stroke)="([a-z][a-z-]+(?:-\d)?)"/g, (all, attribute, ink: Ink) =>
    ink in look ? `${attribute}="${look[ink]}"` : all,
  );
}

/**
 * Gives a shared picture the colours of another app. Shared are the cooperative's green pictures, and the
 * health insurer's blue ones, which the dental app shows too. Logos keep their colours.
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

/** The wellness area has the same colour in every look. */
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

/** Colours that are the same in every look: light, paper, skin and hair. */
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
