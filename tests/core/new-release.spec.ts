import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

/** The page that was there before, until another is loaded in its place. */
const old = (page: Page) => page.locator('html#old');

/**
 * Goes to a page whose code the host no longer has. The app then looks at its start page, which is as the
 * host gives it, or changed; from then on all code is there again.
 */
async function openLostPage(page: Page, url: string, change = (html: string) => html) {
  const code = /\/chunk-[^/]+\.js$/;
  await page.route(code, (route) => route.fulfill({ status: 404 }));
  await page.route(`${url}/`, async (route) => {
    await page.unroute(code);
    const html = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/html', body: change(html) });
  });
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
  await openLostPage(page, backend.url, (html) => html.replace(/main-[\w-]+/, 'main-New'));
  await expect(old(page)).toHaveCount(0);
  await expect(page.locator('app-root')).not.toBeEmpty();
});

test('a tab whose release is still the present one stays, and says what is wrong', async ({
  page,
  backend,
}) => {
  await openLostPage(page, backend.url);
  await expect(page.getByText('Verifique sua conexão')).toBeVisible();
  await expect(old(page)).toHaveCount(1);
});
