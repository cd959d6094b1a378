/*
 * Compiles the app and regroups its output, and skips both while a stamp file shows that neither
 * the sources nor the result has changed. The stamp is two SHA-256 digests in a row: `build`
 * writes it as its last step, and `isBuilt` computes both anew to compare. Run directly, it prints
 * the outcome and sets the exit code.
 */
import { createHash } from 'node:crypto';
import { globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';

import { joinFiles } from './join-files.ts';
import { run } from './steps.ts';

/** The files that the compiled app depends on. */
const sources = [
  'src/**/*',
  '.browserslistrc',
  'package-lock.json',
  'angular.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'tools/{join-files,divide-files,take-apart}.ts',
];
const stamp = 'dist/app.stamp';

/** Compiles the app into dist/app, unless it was already compiled from the same sources. */
export async function build(announce?: () => void): Promise<{ ok: boolean; output: string }> {
  if (isBuilt()) {
    return { ok: true, output: 'Nothing has changed since the last build.' };
  }
  announce?.();
  // Taken before compiling: if a source is edited meanwhile, the stamp holds the old digest and
  // the next run compiles again.
  const before = hash(sources);
  // With the stamp gone first, a build that fails or is broken off can't pass for a finished one.
  rmSync(stamp, { force: true });
  const { code, output } = await run(['ng', 'build', '--progress=false', '--stats-json']);
  if (code !== 0) return { ok: false, output };
  try {
    await joinFiles('dist/app');
  } catch (error) {
    return { ok: false, output: (error as Error).message };
  }
  // Only `index.html` is hashed: it names the other files with their hashes.
  writeFileSync(stamp, before + hash(['dist/app/index.html']));
  return { ok: true, output };
}

export function isBuilt(): boolean {
  return read(stamp) === hash(sources) + hash(['dist/app/index.html']);
}

function hash(patterns: string[]): string {
  const sum = createHash('sha256');
  // Sorted, so that the digest doesn't depend on the order in which the files are found.
  for (const file of globSync(patterns).sort()) {
    // The name counts as well as the content, so a renamed file changes the digest. The patterns
    // also match folders, which can't be read as files.
    if (statSync(file).isFile()) sum.update(file).update(readFileSync(file));
  }
  return sum.digest('hex');
}

/**
 * A missing stamp gives undefined, which equals no digest, so `isBuilt` answers false.
 */
function read(file: string): string | undefined {
  try {
    return readFileSync(file, 'utf8');
  } catch {
    return undefined;
  }
}

if (import.meta.main) {
  const { ok, output } = await build();
  console.log(output);
  process.exitCode = ok ? 0 : 1;
}
