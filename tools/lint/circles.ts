/*
 * Follows imports from file to file, breadth first, until they come back to the file under check.
 * That file's own imports come from ESLint's syntax tree; those of the files behind them are read
 * from disk by a regular expression and kept in `known`. Paths are compared as strings, so fileOf
 * first completes their endings.
 */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, relative } from 'node:path';

import type { Rule } from 'eslint';

import { importVisitor, targetOf } from './imports.ts';

/**
 * Reports an import that leads back to its own file. Type imports and lazy imports are allowed: neither loads
 * the other file at the start.
 */
export const circles: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const { cwd, filename: file } = context;
    return importVisitor(({ node, source, lazy, typeOnly }) => {
      const target = lazy || typeOnly ? undefined : targetOf(cwd, file, source);
      const way = target && wayBack(cwd, fileOf(target), file);
      if (!way) return;
      const names = way.map((step) => relative(dirname(file), step)).join(' → ');
      const message = `A circle of imports: ${names}. Move what both ends need to a file of its own, or import only the type.`;
      context.report({ node, message });
    });
  },
};

function wayBack(cwd: string, start: string, end: string): string[] | undefined {
  // Both the queue and the record of visited files, since the loop also reaches keys added while
  // it runs. If a.ts imports b.ts, b.ts imports c.ts and c.ts imports a.ts, the search starts at
  // b.ts and returns b.ts, c.ts, a.ts.
  const cameFrom = new Map([[start, '']]);
  for (const file of cameFrom.keys()) {
    if (file === end) {
      const way: string[] = [];
      for (let step = file; step; step = cameFrom.get(step) ?? '') way.unshift(step);
      return way;
    }
    for (const next of importsOf(cwd, file)) if (!cameFrom.has(next)) cameFrom.set(next, file);
  }
  return undefined;
}

const known = new Map<string, string[]>();

/**
 * A regular expression in place of a parser, which would take many times as long. It relies on Prettier's
 * format.
 */
const importPattern =
  /^(?:import\s+(?!type\b)(?:([\w$*{},\s]+?)\s+from\s+)?|export\s+(?!type\b)(\*[\w\s]*|\{[^}]*\})\s+from\s+)'([.#][^']*)'/gm;

function importsOf(cwd: string, file: string): string[] {
  let imports = known.get(file);
  if (!imports) {
    // A path without a file, such as data.json once fileOf has made it data.json.ts, is a dead
    // end.
    const text = existsSync(file) ? readFileSync(file, 'utf8') : '';
    imports = [...text.matchAll(importPattern)]
      .filter(([, imported, exported]) => !onlyTypes(imported ?? exported ?? ''))
      .flatMap(([, , , source]) => targetOf(cwd, file, source) ?? [])
      .map(fileOf);
    known.set(file, imports);
  }
  return imports;
}

function onlyTypes(names: string): boolean {
  const list = /^\{([^}]*)\}$/
    .exec(names)?.[1]
    .split(',')
    .filter((name) => name.trim());
  // `{ type A, type B }` loads nothing and is dropped. `{ type A, b }` stays, and so does an
  // import without names, which still runs the file.
  return !!list?.length && list.every((name) => name.trim().startsWith('type '));
}

function fileOf(path: string): string {
  return /\.(ts|js|mjs)$/.test(path) ? path : `${path}.ts`;
}
