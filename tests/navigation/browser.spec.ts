import { expect, test } from '../app.ts';

test.use({ tenant: 'singular' });

test('a page whose code does not come leaves the member where they are, and opens at the next tap', async ({
  page,
}) => {
  await page.goto('/login');
  await page.waitForLoadState('networkidle');
  await page.route('**/chunk-*.js', (route) => route.abort(), { times: 1 });
  const ajuda = page.getByRole('button', { name: 'Ajuda' });
  await ajuda.click();
  await expect(page.getByText('Não foi possível abrir.')).toBeVisible();
  await expect(page).toHaveURL('/login');
  await ajuda.click();
  await expect(page).toHaveURL('/sac');
});
