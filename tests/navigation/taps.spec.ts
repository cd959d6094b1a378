import { expect, test } from '../app.ts';

test('the second of two quick taps skips no step', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/zad-iziro/questionario-inicial');
  await page.getByRole('button', { name: 'Próximo' }).click({ clickCount: 2, delay: 60 });
  await expect(page.getByText('Passo 2 de 3')).toBeVisible();
});
