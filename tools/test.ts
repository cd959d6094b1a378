import { isBuilt } from './build.ts';
import { checks } from './check.ts';
import { type Step, add, runStep, runSteps } from './steps.ts';

interface PlaywrightReport {
  stats: { expected: number; flaky: number; unexpected: number };
}

const browserTests: Step = {
  name: 'browser tests',
  command: ['playwright', 'test', '--reporter=dot,json'],
  live: true,
  report: {
    file: '.cache/browser-tests.json',
    count: (report) => {
      const { stats } = JSON.parse(report) as PlaywrightReport;
      return { passed: stats.expected + stats.flaky, failed: stats.unexpected };
    },
  },
};
process.env.PLAYWRIGHT_JSON_OUTPUT_FILE = browserTests.report?.file;

let count = await runSteps(checks);
// Without a compiled app there is nothing to look at, and the failure is told already.
if (isBuilt()) count = add(count, await runStep(browserTests));

console.log(`\n${count.passed} passed, ${count.failed} failed`);
process.exitCode = count.failed ? 1 : 0;
