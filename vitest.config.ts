import { defineConfig } from 'vitest/config';

/** The tests of what runs in Node. Those of the app run through `ng test`. */
export default defineConfig({
  test: {
    // The back end's areas are many, and load while the app compiles beside them.
    hookTimeout: 90_000,
    include: ['{backend,tenants,tools}/**/*.spec.ts'],
    // Machines are busy at times.
    testTimeout: 90_000,
  },
});
