import { caminhos } from '#core/config/caminhos';
import { members } from '../../backend/members.ts';
import { conhecerOApp, entrarSemRecarregar, expect, test } from '../app.ts';

test.use({ tenant: 'singular' });

test('shortcuts stay as the member has put them', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  const atalhos = page.locator('orbel-home-acesso-rapido');
  await expect(atalhos.getByRole('button', { name: 'Autorizações' })).toBeVisible();

  await atalhos.getByRole('button', { name: 'Editar' }).click();
  await page.getByRole('button', { name: 'Remover Autorizações' }).click();
  // The removed shortcut moves the other rows.
  await expect(page.getByRole('button', { name: 'Adicionar Autorizações' })).toBeVisible();
  // The button covers the whole row, and so also this text: tap in spite of it.
  await page.locator('app-linha-acesso').getByText('Guia Médico').click({ force: true });
  await page.getByRole('button', { name: 'Ordenar Guia Médico' }).press('ArrowUp');
  await page.getByRole('button', { name: 'Aplicar' }).click();

  const escolhidos = [
    'Cartão Virtual',
    'Segunda via de boleto',
    'Guia Médico',
    'Atividades',
    'Adicionar Acesso',
  ];
  await expect(atalhos.locator('.ui-tile')).toHaveText(escolhidos);
  await page.reload();
  await expect(atalhos.locator('.ui-tile')).toHaveText(escolhidos);
  await atalhos.getByRole('button', { name: 'Guia Médico' }).click();
  await expect(page).toHaveURL(/\/guia-medico\/home/);
});

test('a shortcut out of service says so, and goes if the member wants', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  const body = { data: { status: false, mensagem: null } };
  backend.script('GET', 'cms/secoes/status-secao', { body });
  await page.goto('/');
  const boleto = page.getByRole('button', { name: 'Segunda via de boleto' });
  await boleto.click();
  await expect(page.getByRole('dialog', { name: 'não está disponível' })).toBeVisible();
  await page.getByRole('button', { name: 'Retirar do acesso rápido' }).click();
  await expect(boleto).toBeHidden();
});

test('a shortcut shows that it opens, without moving anything, and meanwhile no other does', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  backend.script('GET', 'cms/secoes/status-secao', { delay: 1500 });
  await page.goto('/');
  const tocado = page.getByRole('button', { name: 'Autorizações' });
  await tocado.click({ trial: true });
  const lugar = await tocado.boundingBox();
  await tocado.click();
  await expect(tocado).toHaveAttribute('aria-busy', 'true');
  expect(await tocado.boundingBox()).toEqual(lugar);
  await page.getByRole('button', { name: 'Segunda via de boleto' }).click();
  await expect(page).toHaveURL(/\/produtos\/autorizacoes/);
});

test.describe('of the insurer', () => {
  test.use({ tenant: 'dezeviz' });

  test('come once the products are known, and can all be taken away', async ({ page, backend }) => {
    backend.script('GET', caminhos.ramosUsuario, { status: 500, times: 1 });
    await page.goto('/login');
    await page.evaluate(conhecerOApp, ['TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE']);
    await entrarSemRecarregar(page, members('dezeviz')[0]);
    const atalhos = page.locator('orbel-home-acesso-rapido');
    await atalhos.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(atalhos.locator('.ui-tile').first()).toBeVisible();

    await atalhos.getByRole('button', { name: 'Editar' }).click();
    await page.getByRole('button', { name: 'Limpar' }).click();
    await page.getByRole('button', { name: 'Aplicar' }).click();
    await atalhos.getByRole('button', { name: 'Adicionar Acesso' }).click();
    await expect(page.getByRole('button', { name: 'Aplicar' })).toBeVisible();
  });
});
