import type { Page } from '@playwright/test';

import { caminhosBemEstar } from '#core/config/caminhos';
import { expect, test } from '../../app.ts';
import { segurar, tocar } from '../../steps.ts';

test.beforeEach(async ({ entrar, page }) => {
  await entrar();
  await page.clock.install();
});

async function iniciarCorrida(page: Page): Promise<void> {
  await expect(page.getByRole('button', { name: /Corrida/ })).toBeVisible();
  await tocar(page, 'Iniciar atividade');
  await expect(page.getByRole('timer').last()).toHaveText(/00:00:0[1-9]/, { timeout: 15_000 });
}

test('a recording is saved without its provisional copy, which is deleted when it arrives', async ({
  page,
  backend,
}) => {
  let soltar = (): void => undefined;
  const solto = new Promise<void>((resolve) => (soltar = resolve));
  await page.route('**/zad-iziro/atividades', (copia) => solto.then(() => copia.fallback()), {
    times: 1,
  });
  await page.goto('/zad-iziro/atividade-sem-gps');
  await expect(page.getByRole('timer')).toHaveText(/00:00:0[1-9]/, { timeout: 15_000 });
  await tocar(page, 'Pausar', 'Finalizar', 'Salvar atividade');
  await page.clock.runFor(10_000);
  await expect(page.getByRole('link', { name: 'Ver todas as atividades' })).toBeVisible();
  soltar();
  await expect.poll(() => backend.requests.some(({ method }) => method === 'DELETE')).toBe(true);
});

test.describe('an iPhone', () => {
  test.use({ phone: 'ios' });

  test('records a run whose places arrive together, and follows nobody once it has ended the page', async ({
    page,
  }) => {
    await page.goto('/zad-iziro/atividade');
    await iniciarCorrida(page);
    await page.evaluate(() => phone.pause());
    for (const latitude of [-23.5715, -23.5815, -23.5915]) {
      await page.evaluate((latitude) => phone.move({ latitude, longitude: -46.656 }), latitude);
      await page.clock.fastForward(300_000);
    }
    await page.evaluate(() => phone.resume());
    await expect(page.getByRole('definition').filter({ hasText: '3,34' })).toBeVisible();

    const pedidos = () =>
      page.evaluate(() => phone.calls.map(({ plugin, method }) => plugin + method));
    await page.evaluate(() => phone.endPage());
    await expect(page).toHaveURL('/orbel/home');
    await expect.poll(pedidos).toContain('BackgroundGeolocationstop');

    await page.goto('/zad-iziro/atividade');
    await expect(page.getByText('fechado durante a atividade')).toBeVisible();
    await expect(page.getByRole('timer')).toHaveText(/^00:15/);
  });
});

test.describe('an Android phone', () => {
  test.use({ phone: 'android' });

  test('records the route of a run although the list of sports comes late', async ({ page }) => {
    const soltar = await segurar(page, `**/${caminhosBemEstar.modalidades}?**`);
    const lista = page.waitForRequest(`**/${caminhosBemEstar.modalidades}?**`);
    await page.goto('/zad-iziro/atividade');
    await tocar(page, 'Iniciar atividade');
    await lista;
    await page.clock.fastForward(18_000);
    soltar();
    await expect(page).toHaveURL(/atividade-gps/);
  });

  test('goes on sending photos that take minutes on a weak line', async ({ page }) => {
    await page.goto('/zad-iziro/atividade-sem-gps');
    await expect(page.getByRole('timer')).toHaveText(/00:00:0[1-9]/, { timeout: 15_000 });
    await tocar(page, 'Pausar', 'Finalizar', 'Tirar uma foto');
    await expect(page.getByRole('button', { name: 'Foto 1' })).toBeVisible();
    const soltar = await segurar(page, '**/zad-iziro/atividades');
    const envio = page.waitForRequest('**/zad-iziro/atividades');
    await tocar(page, 'Salvar atividade');
    await envio;
    await page.clock.fastForward(240_000);
    soltar();
    await expect(page.getByRole('link', { name: 'Ver todas as atividades' })).toBeVisible();
  });

  test('that gives the approximate place alone counts steps, and the page says what the route lacks', async ({
    page,
  }) => {
    await page.goto('/zad-iziro/atividade');
    await page.evaluate(() => phone.answer({ location: 'approximate' }));
    await iniciarCorrida(page);
    await expect(page.getByText('Permita a localização exata nos ajustes')).toBeVisible();
    await page.evaluate(() => phone.walk(120));
    await expect(page.getByRole('definition').filter({ hasText: '120' })).toBeVisible();
  });
});
