import { defineConfig } from 'vitest/config';

/** The tests of the code that runs in Node. The app's own tests run through `ng test`. */
export default defineConfig({
  test: {
    // The back end has many areas. They load while the app is being compiled.
    hookTimeout: 90_000,
    include: ['{backend,tenants,tools}/**/*.spec.ts'],
    // Machines are busy at times.
    testTimeout: 90_000,
  },
});
