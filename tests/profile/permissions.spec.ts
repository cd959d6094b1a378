import type { Page } from '@playwright/test';

import type { PermissaoCompartilhada } from '../../src/app/lines/family/permissoes.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { enviados, responder, tocar } from '../steps.ts';

const home = '/produtos/gestao-permissoes?contrato=4410027&codigoFamilia=0027';
const base = 'Produto/dezeviz/gestao-permissao';

test.beforeEach(({ entrar }) => entrar());

async function aceitarTermos(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'Confirmo que li' }).check();
  await page.getByRole('button', { name: 'Estou de acordo', exact: true }).click();
}

test("a holder shares a minor's reimbursements, at the second try", async ({ page, backend }) => {
  await page.goto(home);
  await tocar(page, /Compartilhar permissões/);
  await aceitarTermos(page);
  await expect(page.locator('ion-modal').getByRole('button', { name: /Souza/ })).toHaveText([
    /Marina/,
    /Davi/,
    /Clara/,
  ]);
  await tocar(page, /Clara/);
  const group = page.getByRole('group', { name: 'Reembolso', exact: true });
  await expect(group.getByRole('combobox', { name: 'Marina Souza' })).toBeDisabled();
  const eduardo = group.getByRole('combobox', { name: /Eduardo/ });
  await eduardo.selectOption('Permitir');
  await eduardo.selectOption('Não permitir');
  await tocar(page, 'Enviar');
  await expect(page.getByText('Você não realizou alterações a serem salvas')).toBeInViewport();

  // Of several scripted answers, the one added last is given first.
  backend.script('POST', base, { body: { data: null }, times: 1 });
  backend.script('POST', base, { status: 500, delay: 1000, times: 1 });
  await eduardo.selectOption('Permitir');
  await tocar(page, /Clara.* 4410027 Nacional Apartamento Trocar$/);
  await responder(page, 'Voltar');
  await tocar(page, 'Regras de utilização');
  await expect(page.getByRole('heading', { name: /^Compartilhamento/ })).toBeFocused();
  await tocar(page, 'Voltar');
  await expect(page.getByRole('heading', { name: /^Compartilhamento/ })).toBeFocused();
  await tocar(page, 'Voltar');
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await responder(page, 'Voltar');
  await tocar(page, 'Enviar');
  await expect(page.getByRole('heading', { name: 'Salvando permissões' })).toBeFocused();
  await expect(page.getByText('[OA.S.4.2001]')).toBeVisible();
  await tocar(page, 'Tentar novamente');
  await expect.poll(() => enviados(backend, base)).toHaveLength(2);
  await expect(
    page.getByText('Não foi possível salvar as permissões'),
    'no protocol',
  ).toBeVisible();
  await tocar(page, 'Tentar novamente');
  await expect(page.getByRole('heading', { name: 'Permissões atualizadas' })).toBeInViewport();
  expect(enviados(backend, base)[1]).toMatchObject({
    document: '27195038432',
    permissions: expect.arrayContaining([
      { type: 'SOLICITACAO_REEMBOLSO', agents: [{ document: '16074825335', value: true }] },
    ]),
  });
  await tocar(page, 'Concluir');
  await expect(page.getByRole('heading', { name: 'Você gostaria de:' })).toBeVisible();
});

test('who shares one thing gives nobody back what was taken elsewhere', async ({
  page,
  backend,
}) => {
  const eduardo = (grupo: string) =>
    page
      .getByRole('group', { name: grupo, exact: true })
      .getByRole('combobox', { name: /Eduardo/ });
  await changeAnswer(
    page,
    `${base}/obter-permissoes/compartilhadas/**`,
    (dados: { permissionsList: PermissaoCompartilhada[] }) => {
      for (const { permissions } of dados.permissionsList) permissions[0].value = true;
      return dados;
    },
  );
  await page.goto(home);
  await tocar(page, /Compartilhar permissões/);
  await aceitarTermos(page);
  await tocar(page, /Marina/);
  await expect(eduardo('Autorizações').locator(':checked')).toHaveText('Permitir');
  await page.unrouteAll();
  await eduardo('Reembolso').selectOption('Não permitir');
  await tocar(page, 'Enviar', 'Concluir');
  expect(JSON.stringify(enviados(backend, base))).not.toContain('true');
});

test('a receiver gives up one permission, and never the card', async ({ page, backend }) => {
  const details = page
    .getByRole('group', { name: /Eduardo/ })
    .getByRole('button', { name: 'Ver detalhes' });
  await page.goto(home);
  await tocar(page, /Consultar permissões recebidas/);
  await aceitarTermos(page);
  await details.click();
  await tocar(page, 'Editar permissões');
  await expect(
    page.getByRole('radiogroup', { name: 'Cartão do plano' }).getByLabel('Não'),
  ).toBeDisabled();
  const autorizacoes = page.getByRole('radiogroup', { name: 'Autorizações' });
  await autorizacoes.getByLabel('Não').check();
  await autorizacoes.getByLabel('Sim').check();
  await tocar(page, 'Salvar');
  await expect(page.getByText('Você não realizou alterações a serem salvas')).toBeInViewport();
  await autorizacoes.getByLabel('Não').check();
  await tocar(page, 'Salvar', 'Concluir');
  expect(JSON.stringify(enviados(backend, base))).not.toContain('CARTAO_SAUDE');
  await details.click();
  await expect(page.locator('app-permissao h2')).toHaveText([
    'Cartão do plano',
    'Prévia de reembolso',
    'Reembolso',
  ]);
});

test('a notice leads through the terms to the offer', async ({ page, backend }) => {
  backend.script('GET', `${base}/termo`, { body: { data: null }, times: 1 });
  await page.goto('/orbel/notificacoes');
  await tocar(page, /^Eduardo/, 'Tentar novamente');
  await page.getByRole('checkbox', { name: /Confirmo que li/ }).check();
  backend.script('POST', `${base}/termo`, { status: 500, times: 1 });
  await tocar(page, /^Estou de acordo/);
  await expect(page.getByText('Não foi possível salvar agora')).toBeInViewport();
  await tocar(page, /^Estou de acordo/);
  await page.getByRole('radiogroup', { name: 'Extrato de utilização' }).getByLabel('Sim').check();
  await tocar(page, 'Salvar');
  await expect(page.getByRole('heading', { name: 'Permissões atualizadas' })).toBeInViewport();
});
