import { newcomers } from '../../backend/members.ts';
import type { Tenant } from '../../tenants/tenants.ts';
import { expect, test } from '../app.ts';
import { segurar } from '../steps.ts';

const newcomer = (tenant: Tenant, status: string) =>
  newcomers(tenant).find((member) => member.status === status)!;

test.describe('in a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('the CPF decides where the sign-up goes on', async ({ page }) => {
    await page.goto('/login');
    await page.getByRole('button', { name: 'Cadastro rápido' }).click();
    await page.getByRole('button', { name: 'Pular' }).click();
    const access = page.locator('acesso-primeiro-acesso');
    const cpf = access.getByRole('textbox', { name: 'CPF' });
    const next = access.getByRole('button', { name: 'Próximo' });

    await cpf.fill('529.982.247-25');
    await next.click();
    await expect(access.getByText('já existe um usuário cadastrado com esse CPF')).toBeVisible();

    await cpf.fill(newcomer('singular', 'none').login);
    await next.click();
    await expect(page).toHaveURL(/dados-validacao/);
  });

  test('a sign-up begun before goes on with its code', async ({ page }) => {
    await page.goto('/primeiro-acesso');
    await page.getByRole('button', { name: 'Pular' }).click();
    await expect(page.locator('onboarding-orbel')).toBeHidden();
    await page
      .getByRole('textbox', { name: 'CPF' })
      .fill(newcomer('singular', 'unconfirmed').login);
    await page.getByRole('button', { name: 'Próximo' }).click();

    await expect(page.getByText('você já iniciou um cadastro anteriormente')).toBeVisible();
    await page.getByRole('textbox', { name: 'Código' }).fill('111111');
    await page.getByRole('textbox', { name: 'Nova senha' }).fill('Vestra@123');
    await page.getByRole('button', { name: 'Próximo' }).click();
    await expect(page.getByText('Código incorreto')).toBeVisible();
    await page.getByRole('button', { name: 'Fechar' }).click();

    await page.getByRole('button', { name: 'Reenviar código por e-mail' }).click();
    await expect(page.getByText('Enviamos um novo código para o seu e-mail')).toBeVisible();
    await page.getByRole('textbox', { name: 'Código' }).fill('123456');
    await page.getByRole('button', { name: 'Próximo' }).click();
    // Only the insurer's app asks for a consent first: a cooperative's app opens the home.
    await expect(page).toHaveURL(/orbel\/home/);
  });
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('the insurer asks who it is, and where the code goes', async ({ page, backend }) => {
    const member = newcomer('dezeviz', 'none');
    await page.goto('/login');
    await page.getByRole('button', { name: 'Primeiro acesso' }).click();
    const access = page.locator('app-primeiro-acesso-dezeviz');
    const fill = (name: string, value: string) => access.getByRole('textbox', { name }).fill(value);
    await fill('CPF', member.login);
    await fill('Nome completo', member.name);
    await fill('Data de nascimento', '25/02/1971');
    await access.getByRole('button', { name: 'Próximo' }).click();
    await access.getByRole('checkbox', { name: 'Termos de Uso' }).check();
    await access.getByRole('button', { name: 'Próximo' }).click();

    for (const back of [() => page.evaluate(() => phone.back()), () => page.goBack()]) {
      await expect(access.getByRole('textbox', { name: 'E-mail' })).toBeVisible();
      await back();
      await access.getByRole('button', { name: 'Próximo' }).click();
    }

    await fill('E-mail', 'sandra@exemplo.com.br');
    await access.getByRole('button', { name: 'Enviar código' }).click();
    await expect(access.getByRole('textbox', { name: 'Telefone' })).toBeFocused();
    await fill('Telefone', '(11) 98765-4321');
    // A member who goes one step back while the code is being sent can use that step at once.
    const release = await segurar(page, '**/Login/senha-temporaria');
    await access.getByRole('button', { name: 'Enviar código' }).click();
    await page.goBack();
    await access.getByRole('button', { name: 'Próximo' }).click();
    release();
    await access.getByRole('button', { name: 'Enviar código' }).click();

    await expect(page).toHaveURL(/insere-senhatemp-dezeviz\/email\?[^@]*$/);
    const sent = backend.requests.find(({ path }) => path === 'Login/senha-temporaria');
    expect(sent?.body).toMatchObject({ email: 'sandra@exemplo.com.br', enviarPorEmail: true });
  });
});
