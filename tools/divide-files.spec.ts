/*
 * Bundles a small set of modules with the plugin of `DividedFiles` and then runs the result, to
 * check both where the code ends up and that it still works. Each test has a temporary folder,
 * which is removed afterwards.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

import { afterEach, beforeEach, expect, it } from 'vitest';

import { DividedFiles } from './divide-files.ts';

/**
 * Resolved from Angular's build package, so the test runs with the rolldown that this package
 * finds.
 */
const { rolldown } = createRequire(import.meta.resolve('@angular/build'))(
  'rolldown',
) as typeof import('rolldown');

let folder: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'divided-'));
});

afterEach(() => rmSync(folder, { recursive: true }));

it('puts each piece of a file where it is used, and keeps what it does', async () => {
  const write = (file: string, code: string) => writeFileSync(join(folder, file), code);
  // Makes Node read the `.js` files in this folder, and in `out` below it, as ES modules.
  write('package.json', '{ "type": "module" }');
  write(
    'main.js',
    `import"./first.js";import{s as l}from"./set.js";
     var a=1,base=40,seen=[l.size];
     function count(){return ++a}
     function rare(a){return a+base}
     class Rarer{value=rare(2)}
     var Kind;
     (function(e){e.One="one"})(Kind||(Kind={}));
     Rarer.more=Kind.One;
     globalThis.page=()=>import("./page.js");
     export{a as x,count as y,Rarer as z,rare as r,seen as s};`,
  );
  // Imports from main.js, which imports this file: a circle.
  write('first.js', 'import{x as n}from"./main.js";export{n};');
  // `s.add(1)` runs on loading and must come before main.js reads the size.
  write('set.js', 'var s=new Set;s.add(1);export{s};');
  write(
    'page.js',
    `import{y as c,z as r,x as n,s}from"./main.js";
     export const result=[c(),n,new r().value,r.more,...s];`,
  );
  const path = (file: string) => join(folder, file);

  const divided = new DividedFiles(path('main.js'), [path('first.js'), path('set.js')]);
  const bundle = await rolldown({
    input: path('main.js'),
    plugins: [divided.plugin],
    preserveEntrySignatures: 'allow-extension',
  });
  const { output } = await bundle.write({ dir: path('out') });

  // Only the page uses `rare`, through `Rarer`, so the entry must not contain it.
  expect(output[0].code).not.toContain('rare');
  await import(pathToFileURL(join(folder, 'out', output[0].fileName)).href);
  const { page } = globalThis as unknown as { page: () => Promise<{ result: unknown[] }> };
  // `count()` raises `a` from 1 to 2, and `n` then reads the same live variable. `rare(2)` is 2 +
  // 40, and the last 1 is the size of the set.
  expect((await page()).result).toEqual([2, 2, 42, 'one', 1]);
});
