import { members } from '../../backend/members.ts';
import { expect, test } from '../app.ts';
import { botao, campo, janela, tocar } from '../steps.ts';

test.use({ viewport: { width: 1366, height: 640 }, hasTouch: false });

test('whoever has a mouse and a keyboard types at once, and scrolls from the header', async ({
  page,
}) => {
  const [{ login, password }] = members('dezeviz');
  await page.goto('/login');
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('heading', { name: 'Acesse sua conta' })).toBeFocused();
  for (const typed of [login.replaceAll(/\D/g, ''), password]) {
    await page.keyboard.type(typed);
    await page.keyboard.press('Tab');
  }
  await campo(page, 'Senha').press('Enter');

  const greeting = page.getByRole('heading', { name: 'Olá, Marina' });
  await expect(greeting).toBeInViewport();
  await page.mouse.move(600, 20);
  await page.mouse.wheel(0, 500);
  await expect(greeting).not.toBeInViewport();
  await page.keyboard.press('Home');
  await expect(greeting).toBeInViewport();
});

test('a key scrolls one screenful, also after a click on a text', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/orbel/home');
  await page.getByRole('heading', { name: 'Olá, Marina' }).click();
  for (const next of ['Acesso rápido', 'Clube de Vantagens']) {
    await page.keyboard.press('PageDown');
    await expect(page.getByRole('heading', { name: next, exact: true })).toBeInViewport();
  }
});

test('Enter in a field presses the main button, and held down it skips no step', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/zad-iziro/onboarding');
  const next = botao(page, 'Próximo');
  await next.click();
  const weight = campo(page, /Peso/);
  await weight.fill('70');
  // The height is missing.
  await weight.press('Enter');
  await expect(weight).toBeFocused();
  await campo(page, /Altura/).pressSequentially('1,70');
  await expect(next).toBeEnabled();
  // For a moment after a tap, the button ignores the next one. Wait, because members type more slowly than this
  // test.
  await expect(page.locator('.toque-duplo')).toHaveCount(0);
  await page.keyboard.press('Enter');
  await expect(page.getByText('Como você tem se sentido?')).toBeVisible();

  await page.goto('/zad-iziro/questionario-inicial');
  await next.focus();
  for (let time = 0; time < 2; time++) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await expect(page.getByText('Passo 2 de 3')).toBeVisible();
  await next.click();
  await expect(page.getByText('Passo 3 de 3')).toBeVisible();
});

test.describe('in the app of a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('Escape closes the window, not the notice that has come over it', async ({
    page,
    context,
    entrar,
  }) => {
    await entrar();
    await context.grantPermissions(['clipboard-write']);
    await page.goto('/produtos/autorizacoes/saude');
    await tocar(page, /Guia 345670099/, /^Protocolo/);
    await expect(page.getByText('Protocolo copiado').first()).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(janela(page)).toHaveCount(0);
  });
});
