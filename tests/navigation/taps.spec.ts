import { expect, test } from '../app.ts';

test('the second of two quick taps skips no step, and one at another place acts at once', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/zad-iziro/questionario-inicial');
  const next = page.getByRole('button', { name: 'Próximo' });
  const back = await page.getByRole('button', { name: 'Voltar' }).boundingBox();
  await next.click({ clickCount: 2, delay: 60 });
  await expect(page.getByText('Passo 2 de 3')).toBeVisible();

  await next.click({ trial: true });
  await next.click();
  await expect(page.getByText('Passo 3 de 3')).toBeVisible();
  // Tap by coordinates: `click` on the button itself would wait until it can be tapped.
  await page.mouse.click(back!.x + back!.width / 2, back!.y + back!.height / 2);
  await expect(page.getByText('Passo 2 de 3')).toBeVisible();
});
