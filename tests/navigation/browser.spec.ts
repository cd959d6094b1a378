import { caminhosReembolso } from '#core/config/caminhos';
import { expect, test } from '../app.ts';
import { botao, janela } from '../steps.ts';

test.use({ tenant: 'singular' });

test('a page whose code does not come leaves the member where they are, and opens at the next tap', async ({
  page,
}) => {
  const code = '**/chunk-*.js';
  await page.goto('/login');
  // The code for notices loads soon after the start: wait for it.
  await page.waitForFunction(() => customElements.get('ion-toast'));
  await page.route(code, (route) => route.abort());
  const ajuda = page.getByRole('button', { name: 'Ajuda' });
  await ajuda.click();
  const failed = page.getByText('Não foi possível abrir.');
  await expect(failed).toBeInViewport();
  await expect(page).toHaveURL('/login');
  await page.unroute(code);
  await ajuda.click();
  await expect(page).toHaveURL('/sac');
  // The old notice closes at once, sooner than it would by itself.
  await expect(failed).toBeHidden({ timeout: 3000 });
});

test('whoever waits for the code of a page sees that it is on its way', async ({ page }) => {
  await page.goto('/login');
  let liberar = () => {};
  const liberado = new Promise<void>((pronto) => (liberar = pronto));
  await page.route('**/chunk-*.js', async (route) => {
    await liberado;
    await route.continue();
  });
  await page.getByRole('button', { name: 'Ajuda' }).click();
  const sinal = page.getByRole('progressbar', { name: 'Carregando' });
  await expect(sinal).toBeVisible();
  liberar();
  await expect(page).toHaveURL('/sac');
  await expect(sinal).toBeHidden();
});

test('icons whose drawings did not come are there on the next page', async ({ page, entrar }) => {
  await entrar();
  await page.route('**/more-icons.css', (route) => route.abort(), { times: 1 });
  const failed = page.waitForEvent('requestfailed', (request) => request.url().includes('icons'));
  await page.goto('/');
  await failed;
  await page.getByRole('button', { name: 'Perfil' }).click();
  const drawn = (icon: Element) => getComputedStyle(icon, '::before').maskImage !== 'none';
  const book = page.locator('app-configuracao .fa-book');
  await expect.poll(() => book.evaluate(drawn)).toBe(true);
});

test('a shortcut without a network says so, and opens once there is one', async ({
  page,
  context,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  const shortcut = page.getByRole('button', { name: 'Autorizações' });
  await expect(shortcut).toBeVisible();
  // The code for notices loads soon after the start: wait for it.
  await page.waitForFunction(() => customElements.get('ion-toast'));
  await context.setOffline(true);
  await shortcut.click();
  await expect(page.getByText('Não foi possível abrir agora')).toBeInViewport();
  await page.getByRole('button', { name: 'Banco de leite' }).click();
  await expect(page.getByText('Verifique sua conexão')).toBeVisible();

  await context.setOffline(false);
  await shortcut.click();
  await expect(page).not.toHaveURL('/orbel/home');
});

test('a failure that the page tells opens no window over it', async ({ page, backend, entrar }) => {
  await entrar();
  const late = { status: 503, delay: 500, times: 2 };
  backend.script('GET', 'Produto/vestra/protocolos', late);
  await page.goto('/orbel/protocolos-selecao-produto');
  const again = page.getByRole('button', { name: 'Tentar novamente' });
  await again.click();
  await expect(again).toBeHidden();
  await again.click();
  await expect(again).toBeHidden();
  await expect(page.getByText('Algo deu errado')).toHaveCount(0);
});

test("the browser's back button closes what lies over the page first, and keeps its place", async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Autorizações' }).click();
  const people = page.getByRole('heading', { name: 'Escolha o beneficiário' });
  for (let time = 0; time < 2; time++) {
    await page.getByRole('button', { name: 'Trocar' }).click();
    await expect(people).toBeVisible();
    await page.goBack();
    await expect(people).toBeHidden();
    await expect(page).toHaveURL(/autorizacoes/);
  }
  await page.goBack();
  await expect(page).toHaveURL('/orbel/home');
});

test('the browser knows each page by its heading, and the home by the app alone', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Perfil' }).click();
  await expect(page).toHaveTitle('Perfil – Vestra Singular');
  await page.getByRole('button', { name: 'Sair do aplicativo' }).click();
  await page.getByRole('button', { name: 'Não' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveTitle('Perfil – Vestra Singular');
  await page.goBack();
  await expect(page).toHaveTitle('Vestra Singular');
});

test('a slow list keeps nobody on its page', async ({ page, backend, entrar }) => {
  await entrar();
  await page.goto('/');
  backend.script('POST', caminhosReembolso.listarReembolsos, { delay: 15_000 });
  await page.goto('/produtos/reembolsos/historico');
  await page.getByRole('button', { name: 'Voltar' }).click({ timeout: 8000 });
  await expect(page).not.toHaveURL(/historico/);
});

test.describe('in the insurer’s app', () => {
  test.use({ tenant: 'dezeviz' });

  for (const [address, chosen] of [
    ['/produtos/demonstrativo-reembolso', /João.*Nacional Apartamento/],
    ['/produtos/saude-seguradora-autorizacoes/solicitar', /João.*Nacional Apartamento/],
    ['/produtos/selecao-exames', /João.*Nacional Apartamento/],
    ['/produtos/odonto-check-up', /João.*Odonto Empresa/],
    ['/produtos/financeiro', /Odonto Empresa/],
    ['/produtos/nova-home/1', /Nacional Apartamento/],
  ] as const) {
    test(`${address} is about the chosen one after a reload, too`, async ({ page, entrar }) => {
      await entrar('dois planos de cada');
      await page.goto(address);
      await botao(page, /Trocar/).click();
      await botao(janela(page), chosen).click();
      await expect(janela(page)).toHaveCount(0);
      await page.reload();
      await expect(botao(page, chosen).first()).toBeVisible();
    });
  }
});
