import { expect, test } from '../app.ts';

for (const script of ['main-*.js', 'chunk-*.js']) {
  test(`whoever gets no page, since ${script} doesn't come, can try again`, async ({ page }) => {
    await page.route(`**/${script}`, (route) => route.abort());
    await page.goto('/login');
    // The button only appears after a quarter of a minute: skip the wait.
    await page.evaluate(() => document.getAnimations().forEach((animation) => animation.finish()));
    const novamente = page.getByRole('button', { name: 'Tentar novamente' });
    await expect(novamente).toBeVisible();

    await page.unroute(`**/${script}`);
    await novamente.click();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    await expect(novamente).toBeHidden();
  });
}

test('styles that do not come at first are asked for again', async ({ page }) => {
  await page.route('**/styles-*.css', (route) => route.abort(), { times: 1 });
  await page.goto('/login');
  await expect(page.getByRole('button', { name: 'Entrar' })).toHaveCSS('display', 'flex');
});
