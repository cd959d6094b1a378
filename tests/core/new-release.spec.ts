import { expect, test } from '../app.ts';

test('a tab left open over a release loads the new app for a page that the old one has lost', async ({
  page,
  backend,
}) => {
  await page.goto('/login');
  await page.waitForLoadState('networkidle');
  await page.route(/\/chunk-[^/]+\.js$/, (route) => route.fulfill({ status: 404 }));
  await page.route(
    `${backend.url}/`,
    async (route) => {
      const text = await (await route.fetch()).text();
      await route.fulfill({ contentType: 'text/html', body: text.replace(/main-\w+/, 'main-New') });
    },
    { times: 1 },
  );

  const reloaded = page.waitForEvent('domcontentloaded');
  await page.evaluate(() => {
    history.pushState(null, '', '/politica-privacidade');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await reloaded;
  await page.unrouteAll();
  await page.reload();
  await expect(page.getByText('Verifique sua conexão')).toHaveCount(0);
});
