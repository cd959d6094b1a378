import { defineConfig } from 'vitest/config';

/** The tests of what runs in Node. Those of the app run through `ng test`. */
export default defineConfig({
  test: {
    include: ['{backend,tenants,tools}/**/*.spec.ts'],
    // Machines are busy at times.
    testTimeout: 30_000,
  },
});
