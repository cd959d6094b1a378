import { defineConfig } from '@playwright/test';

import { findChromium } from './tools/chromium.mjs';

export default defineConfig({
  testDir: 'tests',
  outputDir: 'test-results',
  globalSetup: './tests/setup.ts',
  fullyParallel: true,
  // One worker for each processor. More workers would not finish sooner.
  workers: '100%',
  projects: [
    // These tests run in one worker and take minutes. Start them first, or all other workers would wait for
    // them at the end.
    { name: 'shared parts', testMatch: 'controls/**' },
    { name: 'app', testIgnore: 'controls/**' },
  ],
  forbidOnly: !!process.env.CI,
  // A test that passes only at the second attempt is reported as flaky.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  // Long time limits, for busy machines. A test never waits longer than it must.
  timeout: 90_000,
  expect: { timeout: 10_000 },
  use: {
    // Shorter than a test's own time limit, so that the report names the element that can't be tapped.
    actionTimeout: 30_000,
    // The size of a small phone.
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findChromium({ preferShell: true }),
      // Simulate a camera, and allow its use without a question. The options are the same for all tests: with
      // other options, Playwright would start new workers.
      args: [
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        // Don't optimise the page's code: each page lasts only seconds, and compiling takes longer than it
        // saves.
        '--js-flags=--single-threaded,--max-semi-space-size=1,--no-sparkplug,--no-maglev,--no-opt',
      ],
    },
    screenshot: 'only-on-failure',
  },
});
