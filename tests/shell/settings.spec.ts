import type { Page } from '@playwright/test';

import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

const row = (page: Page, name: string) => page.getByRole('button', { name });

test.describe('in a cooperative', () => {
  test.use({ tenant: 'singular', phone: 'android' });

  test('the next member sees nothing of the photo that one has taken', async ({ page, entrar }) => {
    await entrar('médica');
    await page.goto('/');
    await row(page, 'Perfil').click();
    const photo = row(page, 'Trocar foto');
    await photo.click();
    await row(page, 'Câmera').click();
    await expect(page.getByRole('dialog', { name: 'Foto alterada' })).toBeVisible();
    await row(page, 'Fechar').click();
    await expect(photo.locator('img')).toBeVisible();

    await row(page, 'Sair do aplicativo').click();
    await row(page, 'Sim').click();
    await expect(page).toHaveURL('/login');
    const [next] = members('singular');
    await entrarPelaTela(page, next);
    await page.goto('/orbel/configuracao');
    await expect(page.getByRole('heading', { name: next.name })).toBeVisible();
    await expect(photo.locator('img')).toBeHidden();
  });

  test('who is not in the list of birthdays has no photo there', async ({ page, entrar }) => {
    await entrar('médica');
    await page.goto('/orbel/privacidade');
    await row(page, 'Privacidade Geral').click();
    await page.getByRole('switch', { name: 'Aparecer na lista' }).click();
    await page.reload();
    await expect(page.getByRole('switch', { name: 'Aparecer na lista' })).not.toBeChecked();
    await expect(page.getByRole('switch', { name: 'Foto na lista' })).not.toBeChecked();
  });

  test('a new password needs the present one', async ({ page, entrar }) => {
    const { password } = await entrar();
    await page.goto('/orbel/configuracao');
    await row(page, 'Alterar senha').click();
    await page.getByRole('textbox', { name: 'Senha atual' }).fill('errada');
    await page.getByRole('textbox', { name: 'Nova senha' }).fill('Outra@123');
    await page.getByRole('textbox', { name: 'Confirmar senha' }).fill('Outra@123');
    await row(page, 'Salvar nova senha').click();
    await expect(page.locator('password-input').first()).toContainText('Senha atual incorreta.');

    await page.getByRole('textbox', { name: 'Senha atual' }).fill(password);
    await row(page, 'Salvar nova senha').click();
    await expect(page.getByText('Senha alterada com sucesso!')).toBeInViewport();
    await expect(page).toHaveURL('/orbel/configuracao');
  });

  test('a setting that was not saved is shown as it was', async ({ page, backend, entrar }) => {
    await entrar();
    await page.goto('/orbel/privacidade/privacidade-zad-iziro');
    backend.script('PUT', 'Configuracao/usuario', { status: 500 });
    const activities = row(page, 'Atividades');
    await activities.click();
    await page.getByRole('radio', { name: 'Ninguém' }).click();
    await expect(page.getByText('Não foi possível salvar')).toBeInViewport();
    await expect(activities).toContainText('Amigos');
  });
});

test.describe('at the insurer', () => {
  test.use({ phone: 'android' });

  test('the cache goes, the member stays', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/orbel/configuracao');
    await row(page, 'Limpar Cache').click();
    await expect(page.getByText('MB liberados')).toBeVisible();
    await page.reload();
    await expect(page).toHaveURL('/orbel/configuracao');
    await expect(page.getByRole('heading', { name: members('dezeviz')[0].name })).toBeVisible();
    await row(page, 'Voltar').click();
    await expect(page).toHaveURL('/orbel/home');
  });

  test('no row moves another from under the finger at the first visit', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    backend.script('GET', 'RAMOS', { delay: 1500 });
    await page.goto('/orbel/configuracao');
    await row(page, 'Segurança da conta').waitFor();
    expect(await row(page, 'Dados de contato').isVisible()).toBe(true);
  });

  test('the log-in by fingerprint is on once the member has agreed, until its key is gone', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/orbel/configuracao');
    await page.getByRole('button', { name: 'Privacidade', exact: true }).click();
    const fingerprint = page.getByRole('switch', { name: 'Acesso por biometria' });
    await fingerprint.click();
    await row(page, 'Cancelar').click();
    await expect(fingerprint).not.toBeChecked();
    await fingerprint.click();
    await row(page, 'Confirmar').click();
    await expect(page.getByText('Biometria cadastrada com sucesso.')).toBeInViewport();
    await page.reload();
    await expect(fingerprint).toBeChecked();
    // When the member moves to a new iPhone, all stored data moves along except for this key.
    const key = { key: 'auth_user/private_key' };
    await page.evaluate(
      (key) => Capacitor.nativePromise('NativeBiometric', 'deleteData', key),
      key,
    );
    await page.reload();
    await expect(fingerprint).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expect(fingerprint).not.toBeChecked();
  });
});
