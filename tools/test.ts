import { isBuilt } from './build.ts';
import { build, checks } from './check.ts';
import { type Count, type Step, add, runStep, runSteps } from './steps.ts';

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

/** The browser tests take longest, and need only the compiled app. The other checks run beside them. */
async function testInBrowser(): Promise<Count> {
  const built = await runStep(build);
  // The failed compilation has already been reported, and there is no app to test.
  return isBuilt() ? add(built, await runStep(browserTests)) : built;
}

// Unit tests have time limits. Checks that only read the code can wait.
const others = checks.map((step) => ({ ...step, yields: !step.report }));
const count = add(...(await Promise.all([testInBrowser(), runSteps(others)])));

console.log(`\n${count.passed} passed, ${count.failed} failed`);
process.exitCode = count.failed ? 1 : 0;
