import type { Locator } from '@playwright/test';

import { expect, test } from '../app.ts';

/** Two taps of one hurried finger: the second hits whatever is there by then. */
const tapTwice = (button: Locator) => button.click({ clickCount: 2, delay: 60 });

test('the second of two quick taps skips no step', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/zad-iziro/questionario-inicial');
  await tapTwice(page.getByRole('button', { name: 'Próximo' }));
  await expect(page.getByText('Passo 2 de 3')).toBeVisible();
});

test('two quick taps on "back" go one page back', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Configurações' }).click();
  await page.getByRole('button', { name: 'Privacidade', exact: true }).click();
  await expect(page).not.toHaveURL('/orbel/configuracao');
  await tapTwice(page.getByRole('button', { name: 'Voltar' }).last());
  await expect(page).toHaveURL('/orbel/configuracao');
});
