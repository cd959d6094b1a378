import { caminhos } from '#core/config/caminhos';
import { members } from '../../backend/members.ts';
import { type Tenant, tenants } from '../../tenants/tenants.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

for (const tenant of Object.keys(tenants) as Tenant[]) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test('a member logs in, and is still in after a new start', async ({ page }) => {
      await entrarPelaTela(page, members(tenant)[0]);
      await page.goto('/');
      await expect(page).toHaveURL(/\/home$/);
    });

    test('whoever has no account sees the way to one', async ({ page }) => {
      for (const size of [
        { width: 360, height: 660 },
        { width: 1366, height: 640 },
      ]) {
        await page.setViewportSize(size);
        await page.goto('/login');
        const way = page.getByRole('button', { name: /Primeiro acesso|Cadastro rápido/ });
        await expect(way).toBeInViewport({ ratio: 1 });
      }
    });

    test('a wrong password is told, and can be corrected', async ({ page }) => {
      const [member] = members(tenant);
      await page.goto('/login');
      await page.getByRole('textbox', { name: 'CPF' }).fill(member.login);
      const password = page.getByRole('textbox', { name: 'Senha' });
      await password.fill('Errada@123');
      await password.press('Enter');
      await expect(page.getByText('Usuário ou senha incorretos.')).toBeVisible();
      await expect(page.getByRole('button', { name: 'Entrar' })).toBeInViewport({ ratio: 1 });

      await password.fill(member.password);
      await expect(page.getByText('Usuário ou senha incorretos.')).toBeHidden();
      await password.press('Enter');
      await expect(page).not.toHaveURL(/\/login/);
    });
  });
}

test.describe('the log-in of a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('is sent once, however often it is tapped', async ({ page, backend }) => {
    const [member] = members('singular');
    await page.goto('/login');
    await page.getByRole('textbox', { name: 'CPF' }).fill(member.login);
    await page.getByRole('textbox', { name: 'Senha' }).fill(member.password);
    await page.evaluate(() => {
      const tap = () => document.querySelector<HTMLElement>('button[type=submit]')?.click();
      const taps = setInterval(tap, 20);
      setTimeout(() => clearInterval(taps), 3000);
    });
    await expect(page).toHaveURL(/home/);
    expect(backend.requests.filter(({ path }) => path === 'Login')).toHaveLength(1);
  });

  test('leaves its fields in place when the kinds of log-in come late, as does the sign-up', async ({
    page,
    backend,
  }) => {
    const formaLogins = ['CPF', 'CRM'].map((descricao, i) => ({ tipo: i + 1, descricao }));
    const data = {
      habilitarCadastroRapido: true,
      habilitarCadastroCRM: true,
      habilitarRecuperacaoSenha: true,
      autenticacaoPersonalizada: true,
      formaLogins,
    };
    backend.script('GET', caminhos.configuracaoAutenticacao, { delay: 1500, body: { data } });
    const tipos = page.getByRole('radiogroup', { name: 'Entrar com' });
    const crm = page.getByRole('textbox', { name: 'CRM' });
    // The first visit shows the kinds of log-in late. From the second on, the phone has kept them.
    for (const [rota, nome, tardio, visible] of [
      ['/login', 'CPF', tipos, false],
      ['/login', 'CPF', tipos, true],
      ['/dados-validacao', 'Nome completo', crm, true],
    ] as const) {
      const campo = page.getByRole('textbox', { name: nome });
      const resposta = page.waitForResponse(/autenticacao-app/);
      await page.goto(rota);
      await expect(campo).toBeVisible();
      const antes = await campo.boundingBox();
      await expect(tardio).toBeVisible({ visible });
      await resposta;
      await expect(tardio).toBeVisible();
      expect(await campo.boundingBox()).toEqual(antes);
    }
  });

  test('hands its CPF on to whoever has no password', async ({ page }) => {
    const [member] = members('singular');
    for (const name of ['Esqueci a senha', 'Cadastro rápido']) {
      await page.goto('/login');
      await page.getByRole('textbox', { name: 'CPF' }).fill(member.login);
      await page.getByRole('button', { name }).click();
      await expect(page).not.toHaveURL('/login');
      const cpf = page
        .locator('.ion-page:not(.ion-page-hidden)')
        .getByRole('textbox', { name: 'CPF' });
      await expect(cpf.last()).toHaveValue(member.login);
    }
  });
});

test.describe('an old password', () => {
  test.describe('of a cooperative', () => {
    test.use({ tenant: 'singular' });

    test('is changed before anything else', async ({ page }) => {
      const member = members('singular').find(({ senhaVencida }) => senhaVencida);
      await entrarPelaTela(page, member!);
      await expect(page).toHaveURL(/trocar-senha/);
      await page.goto('/orbel/configuracao');
      await expect(page).toHaveURL(/trocar-senha/);

      await page.getByRole('textbox', { name: 'Senha atual' }).fill('Outra@123');
      await page.getByRole('textbox', { name: 'Nova senha', exact: true }).fill('Diferente@1');
      await page.getByRole('textbox', { name: 'Confirmar nova senha' }).fill('Diferente@1');
      await page.getByRole('button', { name: 'Trocar senha' }).click();
      await expect(page.getByText('Senha atual incorreta.')).toBeVisible();
      await expect(page.locator('ion-loading')).toHaveCount(0);
      await expect(page.getByRole('textbox', { name: 'Senha atual' })).toBeFocused();

      await page.getByRole('textbox', { name: 'Senha atual' }).fill(member!.password);
      await page.getByRole('button', { name: 'Trocar senha' }).click();
      await expect(page).toHaveURL('/orbel/configuracao');
    });
  });

  test.describe('of a student', () => {
    test.use({ tenant: 'faculdadevestra' });

    test('is changed, which is told on the page that opens next', async ({ page }) => {
      const member = members('faculdadevestra').find(({ senhaVencida }) => senhaVencida);
      await entrarPelaTela(page, member!);
      await page.getByRole('textbox', { name: 'Senha atual' }).fill(member!.password);
      await page.getByRole('textbox', { name: 'Nova senha', exact: true }).fill('Diferente@1');
      await page.getByRole('textbox', { name: 'Confirmar nova senha' }).fill('Diferente@1');
      await page.getByRole('button', { name: 'Trocar senha' }).click();
      await expect(page.getByText('Senha alterada com sucesso.')).toBeInViewport();
    });

    test('keeps nobody else from logging in', async ({ page }) => {
      const member = members('faculdadevestra').find(({ senhaVencida }) => senhaVencida);
      await entrarPelaTela(page, member!);
      await page.getByRole('button', { name: 'Entrar com outra conta' }).click();
      await expect(page).toHaveURL('/login');
      await page.goto('/');
      await expect(page).toHaveURL('/login');
    });
  });

  test('of the insurer ends the session, and leads to the code of its owner', async ({ page }) => {
    const member = members('dezeviz').find(({ senhaVencida }) => senhaVencida);
    await entrarPelaTela(page, member!);

    await page.getByRole('button', { name: 'Clique aqui para começar' }).click();
    await expect(page).toHaveURL(/insere-senhatemp-dezeviz\/email/);

    await page.goto('/');
    await expect(page).toHaveURL(/login/);
  });
});
