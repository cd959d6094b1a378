import { expect, test } from '../app.ts';

test.use({ tenant: 'singular' });

test('a menu opens over the page, and what is chosen in it opens next', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Editar' }).click();
  await page.getByRole('button', { name: 'Adicionar Documentos do plano' }).click();
  await page.getByRole('button', { name: 'Aplicar' }).click();

  await page.getByRole('button', { name: /^Documentos do plano/ }).click();
  await page.getByRole('button', { name: 'Carências' }).click();
  await expect(page).toHaveURL(/\/produtos\/carencia-contrato/);
  await expect(page.getByRole('heading', { level: 1, name: 'Carências' })).toBeVisible();
});
