import { defineConfig } from '@playwright/test';

import { findChromium } from './tools/chromium.mjs';

export default defineConfig({
  testDir: 'tests',
  outputDir: 'test-results',
  globalSetup: './tests/setup.ts',
  fullyParallel: true,
  // Each has a processor of its own; more of them do not get through sooner.
  workers: '100%',
  projects: [
    // They run in one worker and take minutes: last of all, everybody would wait for them.
    { name: 'shared parts', testMatch: 'controls/**' },
    { name: 'app', testIgnore: 'controls/**' },
  ],
  forbidOnly: !!process.env.CI,
  // The report names as flaky whatever needs its second try there.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  // Machines are busy at times; nothing waits longer than it must.
  timeout: 90_000,
  expect: { timeout: 10_000 },
  use: {
    // What can't be tapped is told before the test's own time is over.
    actionTimeout: 30_000,
    // A small phone in São Paulo.
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: findChromium({ preferShell: true }),
      // A camera that moves, and nobody to ask for it. Options of a few tests alone would start workers anew.
      args: [
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        // Pages last for seconds: to compile them for speed takes longer than it saves.
        '--js-flags=--single-threaded,--max-semi-space-size=1,--no-sparkplug,--no-maglev,--no-opt',
      ],
    },
    screenshot: 'only-on-failure',
  },
});
