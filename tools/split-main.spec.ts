/*
 * Runs `splitMain` on a small made-up bundle in a temporary folder, then checks the text of the
 * main file and imports a page to see that the divided code still works.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

import { afterEach, beforeEach, expect, it } from 'vitest';

import { splitMain } from './split-main.ts';

let folder: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'split-'));
});

afterEach(() => rmSync(folder, { recursive: true }));

it('moves what only later files use, and keeps what is written to with its writer', async () => {
  const write = (file: string, code: string) => writeFileSync(join(folder, file), code);
  // Makes Node read the folder's .js files as ES modules, which the import below needs.
  write('package.json', '{ "type": "module" }');
  write(
    'main-A1.js',
    `var a=1;
     function count(){return ++a}
     function rare(a){return a+base}
     var base=40;
     class Rarer{value=rare(2)}
     console.assert(base);
     export{a as x,count as y,Rarer as z,rare as r};`,
  );
  // Needs only `a`, but `count` writes to `a` and so has to stay with it.
  write('first.js', 'import{x as n}from"./main-A1.js";export{n};');
  write(
    'page.js',
    'import{y as c,z as r,x as n}from"./main-A1.js";export const seen=[c(),n,new r().value];',
  );

  splitMain(folder, 'main-A1.js', new Set([join(folder, 'first.js')]));

  const main = readFileSync(join(folder, 'main-A1.js'), 'utf8');
  expect(main).toContain('function count');
  expect(main).not.toContain('rare');
  const page = (await import(pathToFileURL(join(folder, 'page.js')).href)) as { seen: number[] };
  // `c()` raises `a` from 1 to 2 before `n` is read, so `n` shows the live value; `rare(2)` adds
  // the 40 of `base`.
  expect(page.seen).toEqual([2, 2, 42]);
});
