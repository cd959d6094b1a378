import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { openInApp } from '../walk/in-page.ts';

test.describe('in a cooperative', () => {
  test.use({ tenant: 'singular', phone: 'android' });

  test('newcomers see once what the app is good for, and go on with their sign-up', async ({
    page,
  }) => {
    await page.goto('/login');
    await page.getByRole('textbox', { name: 'CPF' }).fill('52998224725');
    await page.getByRole('button', { name: 'Cadastro rápido' }).click();
    await expect(page.getByRole('heading', { name: 'Sabia que agora a Tavin' })).toBeVisible();
    for (let i = 0; i < 3; i++)
      await page.locator('onboarding-orbel').getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Começar a usar' }).click();
    await expect(page).toHaveURL('/primeiro-acesso');
    await expect(page.getByRole('textbox', { name: 'CPF' })).toBeVisible();

    await page.reload();
    await expect(page.getByRole('textbox', { name: 'CPF' })).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expect(page).toHaveURL('/primeiro-acesso');
  });

  test('offline, the card is at hand, and then the home, when the network is back', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    // The app asks the phone once for a permission. After that the phone reports the network, which would close
    // the offline page: wait for it first.
    const asked = () => phone.calls.some(({ method }) => method === 'requestPermissions');
    await expect.poll(() => page.evaluate(asked)).toBe(true);
    await page.goto('/orbel/modo-offline');
    await expect(page.getByRole('heading', { name: 'Olá, ' })).toHaveText(/^\s*Olá, \S+\s*$/);
    await page.getByRole('button', { name: 'Cartão Virtual' }).click();
    await expect(page).toHaveURL(/selecionar-produto-carteira\?isNavigationModoOffline=S/);

    await pressBack(page);
    await expect(page).toHaveURL('/orbel/home');
  });

  test('an app that is too old leads to the store, and nowhere else', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/');
    await page.evaluate(openInApp, { address: '/orbel/forcar-atualizar-app', records: {} });
    await expect(page.getByRole('heading', { name: 'Nova versão disponível' })).toBeVisible();

    await pressBack(page);
    await page.evaluate(() => phone.link('vestra://singular?rota=protocolos'));
    await page.getByRole('button', { name: 'Atualizar agora' }).click();
    const opened = () => phone.calls.filter(({ method }) => method === 'openUrl').length;
    await expect.poll(() => page.evaluate(opened)).toBe(1);
    await expect(page).toHaveURL('/orbel/forcar-atualizar-app');
  });
});

test.describe('in the dental app', () => {
  test.use({ tenant: 'odonto' });

  test('newcomers come back to their sign-up, also when its own slides fail', async ({
    page,
    backend,
  }) => {
    backend.script('GET', 'Configuracao/onboarding-ramo/odonto', { status: 500 });
    await page.goto('/primeiro-acesso');
    await expect(page).toHaveURL('/onboarding-orbel');
    await page.getByRole('button', { name: 'Pular' }).click();
    await expect(page).toHaveURL('/primeiro-acesso');
    await expect(page.getByRole('textbox', { name: 'CPF' })).toBeVisible();
  });
});

test('a feature is explained before it opens', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  const secao = { nome: 'Glossário', id: 3, idOnboardingDinamico: 11, rotaExtra: '/orbel/news' };
  const address = '/produtos/onboarding-dinamico';
  await page.evaluate(openInApp, { address, records: { secao } });
  await expect(page.getByText('1 / 3')).toBeVisible();
  await page.getByRole('button', { name: 'Próximo' }).click();
  await page.getByRole('button', { name: 'Próximo' }).click();
  await page.getByRole('button', { name: 'Começar' }).click();
  await expect(page).toHaveURL('/orbel/news');
});

test('a feature opens also when its explanation could not be loaded', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  backend.script('GET', 'cms/onboarding-dinamico/:id', { status: 500, times: 1 });
  await page.goto('/');
  // Look only in this section: the dental services have a button of the same name.
  const channels = page.locator('section').filter({ hasText: 'De que cuidado você precisa?' });
  const channel = channels.getByRole('button', { name: 'Teleorientação Médica' });
  await channel.click();
  await page.getByRole('button', { name: 'Continuar sem a apresentação' }).click();
  await expect(page).toHaveURL(/atendimento-medico/);
  await page.goto('/');
  await channel.click();
  await expect(page.getByText(/^1 \/ /)).toBeVisible();
});

/**
 * Waits until the app has given the phone its settings: before that, the phone handles the back button by
 * itself.
 */
async function pressBack(page: Page): Promise<void> {
  const told = () => phone.calls.some(({ plugin }) => plugin === 'ScreenOrientation');
  await expect.poll(() => page.evaluate(told)).toBe(true);
  await page.evaluate(() => phone.back());
}
