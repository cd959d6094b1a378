import type { Locator, Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { botao, responder } from '../steps.ts';

/** How far the page in view is scrolled. */
const place = (page: Page) =>
  page
    .locator('ion-content:visible')
    .last()
    .evaluate((content) => content.shadowRoot!.querySelector('.inner-scroll')!.scrollTop);

/** Taps a button far down the page, and gives how far the page was scrolled. */
async function leaveBy(page: Page, button: Locator): Promise<number> {
  await button.scrollIntoViewIfNeeded();
  const left = await place(page);
  const address = page.url();
  await button.click();
  await expect(page).not.toHaveURL(address);
  return left;
}

for (const phone of [undefined, 'android', 'ios'] as const) {
  test.describe(phone ?? 'browser', () => {
    test.use({ phone });

    test('whoever comes back stands where they were, at what they tapped last', async ({
      page,
      entrar,
    }) => {
      await entrar();
      await page.goto('/');
      await botao(page, 'Perguntas Frequentes').click();
      await expect(page.getByRole('heading', { level: 1 }).last()).toBeFocused();
      await page.goBack();
      const last = botao(page, 'Ouvidoria');
      const left = await leaveBy(page, last);
      expect(left).toBeGreaterThan(500);
      await page.goBack();
      await expect(last).toBeFocused();
      expect(await place(page)).toBe(left);
      await expect(last).not.toHaveAttribute('tabindex');

      await page.getByRole('tab', { name: 'Produtos' }).click();
      await expect(page).toHaveURL(/product/);
      await page.getByRole('tab', { name: 'Início' }).click();
      await expect(last).toBeFocused();
      expect(await place(page)).toBe(left);

      await botao(page, 'Perfil').click();
      const leave = botao(page, 'Sair do aplicativo');
      await leave.click();
      await responder(page, 'Não');
      await expect(leave).toBeFocused();
    });
  });
}
