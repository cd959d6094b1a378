import { expect, test } from '../app.ts';
import { segurar } from '../steps.ts';

test.describe('in the insurer app', () => {
  test('a notification leads to the authorisation that waits for the member', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    await page.getByRole('button', { name: /^Notificações/ }).click();
    await page
      .getByRole('button', { name: 'Seu pedido de exame espera por você', exact: true })
      .click();
    await expect(page).toHaveURL(/saude-seguradora-autorizacoes\/detalhe-autorizacao/);
  });

  test('an offer of the family can be answered', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/orbel/notificacoes');
    await page
      .getByRole('button', { name: /^[^O].* compartilhou permissões de saúde com você/ })
      .click();
    await page.getByRole('checkbox', { name: /Confirmo que li/ }).check();
    await page.getByRole('button', { name: 'Estou de acordo', exact: true }).click();
    await expect(page).toHaveURL(/gestao-permissoes\/gerenciar/);
  });
});

test.describe('in the app of a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('what is deleted stays away', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/orbel/notificacoes');
    const pesquisa = page.getByRole('listitem').filter({ hasText: 'Pesquisa de satisfação' });
    await pesquisa.getByRole('button', { name: 'Opções' }).click();
    await page.getByRole('button', { name: 'Deletar' }).click();
    await expect(pesquisa).toBeHidden();
    await expect(page.getByText('Vacina da gripe disponível').first()).toBeVisible();

    // A deleted message of the coach, which the wellness area keeps, must stay away too.
    const atualizar = page.getByRole('button', { name: 'Atualizar' });
    const responder = await segurar(page, /Notificacao\/notificacoes/);
    await atualizar.click();
    await expect(atualizar).toHaveAttribute('aria-busy', 'true');
    responder();
    await expect(atualizar).toHaveAttribute('aria-busy', 'false');
    await page.locator('custom-segment label', { hasText: 'Zad-Iziro' }).click();
    const recado = page.getByRole('listitem').filter({ hasText: 'Ana mandou um incentivo' });
    await recado.getByRole('button', { name: 'Opções' }).click();
    await page.getByRole('button', { name: 'Deletar' }).click();
    await expect(recado).toBeHidden();

    await page.reload();
    await expect(page.getByText('Vacina da gripe disponível').first()).toBeVisible();
    await expect(pesquisa).toBeHidden();
  });
});
