import type { Page, Route } from '@playwright/test';

import { expect, test } from '../app.ts';

/** The page that was there before, until another is loaded in its place. */
const old = (page: Page) => page.locator('html#old');

const code = /\/chunk-[^/]+\.js$/;

/** Goes to a page whose code the host no longer has. */
async function openLostPage(page: Page): Promise<void> {
  await page.route(code, (route: Route) => route.fulfill({ status: 404 }));
  await page.evaluate(() => {
    document.documentElement.id = 'old';
    history.pushState(null, '', '/politica-privacidade');
    dispatchEvent(new PopStateEvent('popstate'));
  });
}

test.beforeEach(async ({ page }) => {
  await page.goto('/login');
  await page.waitForLoadState('networkidle');
});

test('a tab left open over a release loads the new app', async ({ page, backend }) => {
  await page.route(`${backend.url}/`, async (route) => {
    // The new app asks for files that are there.
    await page.unroute(code);
    const text = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/html', body: text.replace(/main-\w+/, 'main-New') });
  });
  await openLostPage(page);
  await expect(old(page)).toHaveCount(0);
  await expect(page.locator('app-root')).not.toBeEmpty();
});

test('a tab whose release is still the present one stays, and says what is wrong', async ({
  page,
}) => {
  await openLostPage(page);
  await expect(page.getByText('Verifique sua conexão')).toBeVisible();
  await expect(old(page)).toHaveCount(1);
});
