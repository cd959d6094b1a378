import type { Page } from '@playwright/test';

import { expect } from './app.ts';
import { findFaults } from './walk/in-page.ts';

/** For what the walk cannot see: there nobody has told yet who it is. */
export async function expectNoFaults(page: Page): Promise<void> {
  await page.addScriptTag({ path: 'node_modules/axe-core/axe.min.js' });
  expect(await page.evaluate(findFaults)).toEqual([]);
}
