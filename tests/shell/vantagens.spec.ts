import { expect, test } from '../app.ts';
import { atrasar } from '../steps.ts';

test.describe('of a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('a member signs up for a programme, and is back where he was', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    await page.getByRole('tab', { name: 'Vantagens' }).click();
    await page.getByRole('button', { name: 'Viver Bem' }).click();
    await page.getByRole('button', { name: 'Quero participar' }).click();
    const email = page.getByRole('textbox', { name: 'E-mail' });
    await expect(email).toHaveValue(/@/);
    await email.fill('ana@exemplo.com');
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(page.getByText('A resposta vai para ana@exemplo.com')).toBeVisible();
    expect(backend.requests.findLast(({ method }) => method === 'POST')?.body).toMatchObject({
      titulo: 'Viver Bem',
      emailSolicitante: 'ana@exemplo.com',
    });
    await page.getByRole('button', { name: 'Fechar' }).click();
    await page.getByRole('button', { name: 'Voltar' }).click();

    await page.getByRole('button', { name: 'Parceiros' }).click();
    await page.getByRole('button', { name: 'Livraria Página Viva' }).click();
    await expect(page.getByRole('button', { name: 'Acessar portal' })).toBeVisible();
    await page.getByRole('button', { name: 'Voltar' }).click();
    await expect(page.getByRole('button', { name: 'Livraria Página Viva' })).toBeVisible();
  });

  test("doctors find their own programmes, whose links stay out of the app's way", async ({
    page,
    context,
    entrar,
  }) => {
    await entrar('médica');
    await page.goto('/orbel/ofertas');
    await expect(page.getByRole('tab', { name: 'Profissional' })).toBeVisible();
    await page.getByRole('button', { name: 'Consultório Digital' }).click();
    await page.getByRole('button', { name: 'Quero participar' }).press('Enter');
    const site = context.waitForEvent('page');
    await page.getByRole('button', { name: 'Entendo e concordo' }).click();
    await expect(await site).toHaveURL(/\/paginas\/redes/);
    await expect(page).toHaveURL(/exclusivo-cooperados-single/);
  });
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test("the insurer's club lets members in when they are led there, not on the way back", async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    const inicio = page.getByRole('tab', { name: 'Início' });
    const clube = page.getByRole('dialog', { name: 'oauth_session_token=rede-' });
    const usarClube = () => clube.getByRole('button', { name: 'Fechar' }).click();
    const seguirLink = () =>
      page.evaluate(() => {
        phone.tapPush({ title: 'Clube', body: '', data: { rota: '/orbel/ofertas/loja/clube' } });
      });
    await inicio.waitFor();
    await seguirLink();
    await usarClube();

    await inicio.click();
    await page.getByRole('tab', { name: 'Vantagens' }).click();
    await page.getByRole('button', { name: 'Parceiros' }).click();
    await expect(page.getByRole('button', { name: 'Livraria Página Viva' })).toBeVisible();
    await expect(clube).toBeHidden();

    await page.getByRole('button', { name: 'Clube de Vantagens' }).click();
    await usarClube();
    await inicio.click();
    // Wait until the home is shown: a message that leads to the page on screen would open nothing new.
    await expect(page).toHaveURL('/orbel/home');
    await seguirLink();
    await usarClube();
    await page.getByRole('button', { name: 'Abrir o clube' }).click();
    await usarClube();
  });

  test("the insurer's club covers nobody who has gone back before it came", async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    await page.waitForLoadState('networkidle');
    await atrasar(page, /\/api\//i, 300);
    await page.getByRole('button', { name: /^Clube de Vantagens Descontos/ }).click();
    await expect(page).toHaveURL(/ofertas/);
    await page.goBack();
    await expect(page).toHaveURL('/orbel/home');
    await page.waitForLoadState('networkidle');
    await expect(page.getByRole('dialog', { name: 'oauth_session_token=rede-' })).toBeHidden();
  });
});

test('partners that could not be loaded are asked for again', async ({ page, backend, entrar }) => {
  await entrar();
  backend.script('GET', 'Oferta/parceiros', { status: 500, times: 1 });
  await page.goto('/orbel/ofertas');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByRole('button', { name: 'Livraria Página Viva' })).toBeVisible();
});
