import type { Page } from '@playwright/test';

import { caminhos } from '#core/config/caminhos';
import { members } from '../../backend/members.ts';
import type { Tenant } from '../../tenants/tenants.ts';
import { expect, test } from '../app.ts';
import { segurar } from '../steps.ts';
import { expectNoFaults } from '../expect-no-faults.ts';

const NEW_PASSWORD = 'Azul@2025x';

/** The page that is shown. The pages below it stay in the document. */
const shown = (page: Page, selector: string) => page.locator(`${selector}:not(.ion-page-hidden)`);

async function forget(page: Page, tenant: Tenant): Promise<void> {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Esqueci a senha' }).click();
  const home = page.locator(
    tenant === 'dezeviz' ? 'app-recuperar-senha-home-dezeviz' : 'acesso-recuperar-senha-home',
  );
  await home.getByRole('textbox', { name: 'CPF' }).fill(members(tenant)[0].login);
  await home.getByRole('button', { name: 'Próximo' }).click();
}

test.describe('dezeviz', () => {
  test('sends a code, which opens the way to a new password', async ({ page, backend }) => {
    await forget(page, 'dezeviz');
    await expect(page.getByText('Enviamos um código de 6 dígitos')).toBeVisible();
    const code = page.getByRole('textbox', { name: 'Dígito 1' });
    await code.click();
    await page.keyboard.type('111111');
    const refusal = page.getByRole('alert').getByText('Código expirado ou inválido');
    await expect(refusal).toBeInViewport();
    await expectNoFaults(page);
    await page.keyboard.type('123456');

    await page.getByRole('textbox', { name: 'Insira uma senha' }).fill(NEW_PASSWORD);
    await page.getByRole('textbox', { name: 'Repita a mesma senha' }).fill(NEW_PASSWORD);
    const checks = backend.requests.filter(({ path }) => path.endsWith('validar-codigo'));
    expect(checks, 'a code that is typed anew is checked once').toHaveLength(2);
    await expectNoFaults(page);
    await page.getByRole('button', { name: 'Cadastrar nova senha' }).click();
    await page.getByRole('button', { name: 'Ir para área do cliente' }).click();
    await expect(page).toHaveURL(/orbel\/home$/);
  });

  test('offers other ways to whoever gets no code', async ({ page, backend }) => {
    const sent = () =>
      backend.requests.filter(({ path }) => path === 'Login/dezeviz/recuperar-senha').length;
    const codePage = shown(page, 'app-insere-senhatemp-dezeviz');
    const choice = shown(page, 'app-tentar-outra-forma-selecao');
    const other = shown(page, 'app-tentar-outra-forma');
    await forget(page, 'dezeviz');
    await codePage.getByRole('button', { name: 'Tentar de outra forma' }).click();
    await choice.getByRole('button', { name: 'Voltar' }).click();
    await codePage.getByRole('button', { name: 'Tentar de outra forma' }).click();
    expect(sent(), 'going back sends nothing').toBe(1);

    await choice.getByRole('radio', { name: 'e-mail' }).click();
    await choice.getByRole('button', { name: 'Próximo' }).click();
    await expect.poll(sent, 'the page that lay beneath sends again').toBe(2);

    await codePage.getByRole('button', { name: 'Tentar de outra forma' }).click();
    await choice.getByRole('radio', { name: 'Não tenho acesso' }).click();
    await choice.getByRole('button', { name: 'Próximo' }).click();
    await other.getByRole('button', { name: 'Não reconheço nenhum dos e-mails' }).click();
    await other.getByRole('button', { name: 'Não reconheço nenhum dos telefones' }).click();
    await other.getByRole('link', { name: 'Responder a perguntas' }).click();
    await expect(page.getByText('Vamos confirmar que é você')).toBeVisible();
  });

  test('sends one code to a contact that the member types in full', async ({ page, backend }) => {
    const other = shown(page, 'app-tentar-outra-forma');
    const choice = shown(page, 'app-tentar-outra-forma-selecao');
    await forget(page, 'dezeviz');
    await page.getByRole('button', { name: 'Tentar de outra forma' }).click();
    await choice.getByRole('radio', { name: 'Não tenho acesso' }).click();
    await choice.getByRole('button', { name: 'Próximo' }).click();
    await other.getByRole('button', { name: 'Sim, reconheço' }).click();
    await other.getByRole('textbox', { name: 'E-mail' }).fill(members('dezeviz')[0].person.email);
    const before = backend.requests.length;
    await other.getByRole('button', { name: 'Próximo' }).click();

    await expect(
      shown(page, 'app-insere-senhatemp-dezeviz').getByText('Enviamos um código de 6 dígitos'),
    ).toBeVisible();
    expect(backend.requests.slice(before).map(({ path }) => path)).toEqual([
      caminhos.validarContatoCadastrado,
      caminhos.contatosRecuperarSenha,
    ]);
  });
});

for (const tenant of ['singular', 'faculdadevestra'] as const) {
  test.describe(tenant, () => {
    // With animations, because an answer may arrive while the window with a question is still opening.
    test.use({ tenant, contextOptions: { reducedMotion: 'no-preference' } });

    test('sends a code by e-mail, and logs in with the new password', async ({ page }) => {
      await forget(page, tenant);
      const contacts = page.locator('acesso-recuperar-senha-selecionar-contato');
      await contacts.getByRole('radio', { name: 'E-mail' }).click();
      await expectNoFaults(page);
      await contacts.getByRole('button', { name: 'Próximo' }).click();

      const code = page.getByRole('textbox', { name: 'Código de verificação' });
      await code.fill('654321');
      // The focus is already in the field, so a live region has to announce the error.
      const spoken = page.locator('[aria-live="polite"]');
      await expect(spoken.getByText('Este código expirou.')).toBeVisible();
      await page.getByRole('button', { name: 'Reenviar código por e-mail' }).click();
      await expect(page.getByText('Este código expirou.')).toBeHidden();
      await code.fill('123456');
      await page.getByRole('textbox', { name: 'Nova senha' }).fill(NEW_PASSWORD);
      await expectNoFaults(page);

      const answer = await segurar(page, '**/Login/confirmar-cadastro');
      await page.getByRole('button', { name: 'Enviar', exact: true }).click();
      await page.locator('app-insere-senhatemp').getByRole('button', { name: 'Voltar' }).click();
      const question = page.getByText('A nova senha já está a caminho');
      await expect(question).toBeVisible();
      answer();
      await expect(question, 'its answer closes the question').toBeHidden();
      await page.getByRole('button', { name: 'Começar' }).click();
      // In the college, introduction slides open over the home.
      await expect(page).toHaveURL(/(home|onboarding-orbel)$/);
    });
  });
}

test.describe('odonto', () => {
  test.use({ tenant: 'odonto', contextOptions: { reducedMotion: 'no-preference' } });

  test('invites whoever has no account, until the browser goes back', async ({ page }) => {
    await page.goto('/recuperar-senha-home');
    await page.getByRole('textbox', { name: 'CPF' }).fill('390.533.447-05');
    await page.getByRole('button', { name: 'Próximo' }).click();
    const invitation = page.getByText('Você precisa se cadastrar');
    await expect(invitation).toBeVisible();
    await page.goBack();
    await expect(invitation).toBeHidden();
  });

  test('lets members answer questions who can reach none of their contacts', async ({ page }) => {
    await forget(page, 'odonto');
    await page.getByRole('button', { name: 'Não tenho acesso' }).click();
    await page.getByRole('link', { name: 'Responder às perguntas' }).click();
    await page.getByRole('radio', { name: '1983' }).click();
    // Going back asks first, so that no answer is lost by accident.
    await page.goBack();
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    await expect(page.locator('ion-modal')).toBeHidden();
    await expectNoFaults(page);
    await page.getByRole('button', { name: 'Próxima' }).click();
    await page.getByRole('radio', { name: members('odonto')[0].person.telefone.slice(-4) }).click();
    await page.getByRole('button', { name: 'Próxima' }).click();
    await page.getByRole('radio', { name: 'Lopes' }).click();
    await page.getByRole('button', { name: 'Concluir' }).click();

    await expect(page.getByText('Camila Ferreira Lopes')).toBeVisible();
    await expect(page, 'the code that allows the change is not in the address').toHaveURL(
      /alterar-senha$/,
    );
    await page.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('textbox', { name: 'Senha', exact: true }).fill(NEW_PASSWORD);
    await page.getByRole('textbox', { name: /Confirma/ }).fill(NEW_PASSWORD);
    await expectNoFaults(page);
    await page.getByRole('button', { name: 'Concluir' }).click();
    await expect(page.getByText('Sua senha foi alterada')).toBeVisible();
  });
});
