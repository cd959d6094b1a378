import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

/** The page that `loseCode` has marked. Once the browser loads another page in its place, the mark is gone. */
const old = (page: Page) => page.locator('html#old');

/**
 * Removes the code that the open page could still load from the host, as a new release does. The app then
 * requests the start page, which arrives as `change` returns it. From then on, all code is there again.
 */
async function loseCode(page: Page, url: string, change = (html: string) => html) {
  const code = /\/chunk-[^/]+\.js$/;
  await page.route(code, (route) => route.fulfill({ status: 404 }));
  await page.route(`${url}/`, async (route) => {
    await page.unroute(code);
    const html = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/html', body: change(html) });
  });
  await page.evaluate(() => (document.documentElement.id = 'old'));
}

const renew = (html: string) => html.replace(/main-[\w-]+/, 'main-New');

async function openLostPage(page: Page) {
  await page.evaluate(() => {
    history.pushState(null, '', '/politica-privacidade');
    dispatchEvent(new PopStateEvent('popstate'));
  });
}

test.beforeEach(async ({ page }) => {
  await page.goto('/login');
  await page.waitForLoadState('networkidle');
});

test('a tab left open over a release loads the new app', async ({ page, backend }) => {
  await loseCode(page, backend.url, renew);
  await openLostPage(page);
  await expect(old(page)).toHaveCount(0);
  await expect(page.locator('app-root')).not.toBeEmpty();
});

test('a home left open over a release loads the new app when a tab of it is opened', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.waitForLoadState('networkidle');
  await loseCode(page, backend.url, renew);
  await page.getByRole('button', { name: 'Saúde', exact: true }).first().click();
  await expect(old(page)).toHaveCount(0);
});

test('a tab reloads only once while the host goes on sending the old app', async ({
  page,
  backend,
}) => {
  await page.route(/\/chunk-[^/]+\.js$/, (route) => route.fulfill({ status: 404 }));
  await page.route(`${backend.url}/`, async (route) => {
    const html = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/html', body: renew(html) });
  });
  // The code of notices is missing too, so the browser shows the message.
  const message = page.waitForEvent('dialog');
  await openLostPage(page);
  const dialog = await message;
  expect(dialog.message()).toContain('há uma nova versão do aplicativo');
  await dialog.dismiss();
});

test('a tab whose release is still the present one stays, and says what is wrong', async ({
  page,
  backend,
}) => {
  await loseCode(page, backend.url);
  await openLostPage(page);
  await expect(page.getByText('Verifique sua conexão')).toBeVisible();
  await expect(old(page)).toHaveCount(1);
});

test('a form in a tab left open over a release keeps what was typed, and says why its list stays shut', async ({
  page,
  backend,
}) => {
  await page.goto('/contato-email-sac/1');
  const message = page.getByRole('textbox', { name: 'Mensagem' });
  await message.fill('Não consigo entrar.');
  await page.waitForLoadState('networkidle');
  await loseCode(page, backend.url, renew);
  await page.getByLabel('Assunto').click();
  await expect(page.getByText('há uma nova versão do aplicativo')).toBeVisible();
  await expect(old(page)).toHaveCount(1);
  await expect(message).toHaveValue('Não consigo entrar.');
});
