/*
 * Checks the options and the port, then takes one of two ways. Without `--watch` it compiles once,
 * checks the tenants at the same time, and serves only if both succeed. With it, the compiler
 * keeps running, and its printed lines decide when the server's process starts.
 */
import type { ChildProcess } from 'node:child_process';
import { createInterface } from 'node:readline';
import { styleText } from 'node:util';

import { build } from './build.ts';
import { tenantFaults } from './package.ts';
import { basePort, portInUse, serve } from './serve.ts';
import { start } from './steps.ts';

/**
 * Must stand above the call of `wrongStart`, which reads it.
 */
const options = new Set(process.argv.slice(2));
const fault = await wrongStart();
if (fault) {
  fail(fault);
} else if (options.has('--watch')) {
  watch();
} else {
  const announce = () => console.log('Compiling the app …');
  const [faults, { ok, output }] = await Promise.all([tenantFaults(), build(announce)]);
  if (faults || !ok) {
    fail(`The app does not compile.\n${faults || output}`);
  } else {
    await serve();
    console.log('\nCtrl+C ends it.');
  }
}

async function wrongStart(): Promise<string | undefined> {
  if ([...options].some((option) => !['--watch', '--network'].includes(option))) {
    return 'It knows two options: --watch compiles at every save, --network lets phones nearby in.';
  }
  // Written as a negation so that NaN, from a PORT that is no number, fails too.
  if (!(basePort >= 0 && basePort < 65_000)) {
    return 'PORT must be a number, such as 5000: the apps take the four ports after it.';
  }
  const port = await portInUse();
  // The ports start at `basePort + 1`, so a port found here is never 0.
  if (!port) return undefined;
  return `Port ${port} is in use. Stop what runs there, or go elsewhere: PORT=5000 npm start`;
}

function watch(): void {
  console.log('Compiling the app; every save compiles it again. Reload the page then.');
  // Hides the outer `options`: these are for the compiler, while `startServer` passes on the outer
  // ones.
  const options = ['--watch', '--progress=false', '--configuration=development'];
  const compiler = start(
    ['ng', 'build', ...options, `--output-path=dist/watch/${basePort}`],
    'pipe',
  );
  let server: ChildProcess | undefined;
  let failed = false;
  const read = (line: string) => {
    const [, result, seconds] = /generation (complete|failed)\. \[([\d.]+)/.exec(line) ?? [];
    if (result) {
      failed = result === 'failed';
      console.log(failed ? red('The app does not compile.') : `Compiled in ${seconds} s.`);
      // Only the first success starts the server; serve.ts watches the compiled folder itself and
      // takes up later builds.
      if (!failed) server ??= startServer();
    } else if (/ chunk files +\|/.test(line)) {
      failed = false;
    } else if (failed) {
      // After a failure print the compiler's lines, until it lists the files of a successful build.
      console.log(line);
    }
  };
  for (const input of [compiler.stdout, compiler.stderr]) {
    if (input) createInterface({ input }).on('line', read);
  }
}

function startServer(): ChildProcess {
  const places = ['backend', 'tenants', 'src/app/core/config'].map(
    (path) => `--watch-path=${path}`,
  );
  // The folder must come before the options, as serve.ts reads it from `process.argv[2]`.
  const server = ['tools/serve.ts', `dist/watch/${basePort}/browser`, ...options];
  return start(['node', ...places, '--watch-preserve-output', ...server], 'inherit');
}

function fail(message: string): void {
  console.error(red(message));
  // Sets the code without ending the process at once.
  process.exitCode = 1;
}

function red(text: string): string {
  return styleText('red', text);
}
