/*
 * Lists the project's checks as steps for `runSteps`: each has a name and a command, and some have
 * a hint or a way to count their tests. Run directly, it puts the build before them and turns the
 * outcome into the exit code. The number of Vitest workers is set while the module loads, so
 * importing it sets the number too, unless the environment already has one.
 */
import { availableParallelism } from 'node:os';

import { type Step, runSteps } from './steps.ts';

interface VitestReport {
  numPassedTests: number;
  numFailedTests: number;
}

// Half as many workers as processors: with more, some start too late on a busy machine, and the run fails.
process.env.VITEST_MAX_WORKERS ??= String(Math.ceil(availableParallelism() / 2));

/**
 * The path must be the one that the step's command names as its output file. `count` gets the
 * report's text: `{"numPassedTests":12,"numFailedTests":1}` becomes 12 passed and 1 failed.
 */
const vitest = (file: string): Step['report'] => ({
  file,
  count: (report) => {
    const { numPassedTests: passed, numFailedTests: failed } = JSON.parse(report) as VitestReport;
    return { passed, failed };
  },
});

export const build: Step = { name: 'build', command: ['node', 'tools/build.ts'] };

/** Everything that needs neither a browser nor the compiled app. */
export const checks: Step[] = [
  {
    name: 'format',
    command: ['prettier', '--check', '--cache', '--cache-location=.cache/prettier', '.'],
    hint: 'npm run format mends it.',
  },
  {
    name: 'lint',
    command: ['eslint', '.', '--max-warnings=0', '--cache', '--cache-location=.cache/eslint'],
  },
  {
    name: 'types of tenants, backend, tools and tests',
    command: ['tsc', '-p', 'tsconfig.node.json'],
  },
  {
    name: 'pictures',
    command: ['node', 'tools/pictures/check.ts'],
    hint: 'Draw it, or give it a line in tools/pictures/list.ts and run npm run pictures.',
  },
  {
    name: 'unit tests of the app',
    command: [
      'ng',
      ...['test', '--watch=false', '--progress=false'],
      ...['--reporters=default', '--reporters=json', '--output-file=.cache/unit-tests.json'],
    ],
    report: vitest('.cache/unit-tests.json'),
  },
  {
    name: 'unit tests of backend and tools',
    command: [
      'vitest',
      ...['run', '--reporter=default', '--reporter=json'],
      '--outputFile=.cache/node-tests.json',
    ],
    report: vitest('.cache/node-tests.json'),
  },
];

// Other modules can import the steps without running them.
if (import.meta.main) {
  const { failed } = await runSteps([build, ...checks]);
  process.exitCode = failed ? 1 : 0;
}
