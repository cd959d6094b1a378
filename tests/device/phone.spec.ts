import { members } from '../../backend/members.ts';
import { entrarPelaTela, entrarSemRecarregar, expect, test } from '../app.ts';

test('a tab is a phone until it is told otherwise, and keeps its secrets there', async ({
  page,
}) => {
  const secretsRead = () =>
    page.evaluate(() => phone.calls.filter(({ method }) => method === 'getData').length);

  await page.goto('/login?phone=android');
  await entrarPelaTela(page, members('dezeviz')[0]);
  await page.goto('/');
  await expect(page).toHaveURL(/home/);
  expect(await secretsRead()).toBeGreaterThan(0);

  await page.goto('/?phone=off');
  await expect(page).toHaveURL(/home/);
  expect(await page.evaluate(() => 'phone' in window)).toBe(false);
});

test.describe('an Android phone', () => {
  test.use({ phone: 'android' });

  test('lets its owner log in after a look into another app', async ({ page }) => {
    await page.goto('/login');
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    await page.evaluate(() => {
      phone.pause();
      phone.resume();
    });
    await entrarSemRecarregar(page, members('dezeviz')[0]);
    await expect(page).toHaveURL(/home/);
  });
});

test.describe('an iPhone', () => {
  test.use({ phone: 'ios' });

  test('brings its health data once its owner connects them', async ({ page, backend, entrar }) => {
    await entrar();
    await page.goto('/zad-iziro/gadgets-integracao-conexao-healthkit');
    await page.getByRole('button', { name: 'Conectar', exact: true }).click();
    const sent = () => JSON.stringify(backend.requests.map(({ body }) => body ?? null));
    await expect.poll(sent).toContain('"peso":68.5');
    await expect.poll(sent).toContain('"altura":1.72');
    await expect.poll(sent).toContain('"passos":6240');
  });
});
