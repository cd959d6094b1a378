import type { Page } from '@playwright/test';

import { expect } from './app.ts';
import { findFaults } from './walk/in-page.ts';

/**
 * Checks the page that is shown. For pages that the walk through all routes can't open, because they need to
 * know first who the user is.
 */
export async function expectNoFaults(page: Page): Promise<void> {
  await page.addScriptTag({ path: 'node_modules/axe-core/axe.min.js' });
  expect(await page.evaluate(findFaults)).toEqual([]);
}
