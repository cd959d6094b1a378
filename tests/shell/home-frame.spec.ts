import type { Page } from '@playwright/test';

import { members } from '../../backend/members.ts';
import { entrarSemRecarregar, expect, test } from '../app.ts';
import { segurar } from '../steps.ts';

const aba = (page: Page, name: string) => page.getByRole('tab', { name });

test('the home leads to every tab, product and page', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Olá, Marina' })).toBeVisible();

  for (const [nome, endereco] of [
    ['Produtos', '/orbel/product'],
    ['Vantagens', '/orbel/ofertas/loja/home'],
    ['Novidades', '/orbel/news'],
    ['Início', '/orbel/home'],
  ]) {
    await aba(page, nome).click();
    await expect(page).toHaveURL(endereco);
    await expect(aba(page, nome)).toHaveAttribute('aria-selected', 'true');
  }

  const produtos = page.getByRole('navigation', { name: 'Seus produtos' });
  const perguntas = page.getByRole('button', { name: 'Perguntas Frequentes' });
  await produtos.getByRole('button', { name: 'Saúde' }).click();
  await expect(perguntas).toBeHidden();
  await produtos.getByRole('button', { name: 'Início' }).click();
  await perguntas.click();
  await expect(page).toHaveURL('/home-ajuda');
  await page.goBack();

  await page.getByRole('button', { name: 'Guia Médico' }).last().click();
  await expect(page).toHaveURL(/\/guia-medico-seguros\/home/);
});

test('large letters, an enlarged page and a phone held sideways leave the home its tabs and its content', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  await expect(aba(page, 'Novidades')).toHaveCSS('font-size', '14.4px');

  await page.setViewportSize({ width: 568, height: 320 });
  const conteudo = page.locator('app-home > ion-content');
  await expect.poll(async () => (await conteudo.boundingBox())?.height).toBeGreaterThan(130);

  await page.addStyleTag({ content: 'html { font-size: 100% }' });
  await page.setViewportSize({ width: 180, height: 330 });
  await expect(page.getByText('Início').last()).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('Novidades').last()).toBeInViewport({ ratio: 1 });
});

test('the products keep their places from the moment they are shown', async ({ page, backend }) => {
  for (const path of ['Configuracao/configuracao-app', 'Configuracao/abas']) {
    backend.script('GET', path, { delay: 3000 });
  }
  await page.addInitScript(anotarProdutos);
  await page.goto('/login');
  await entrarSemRecarregar(page, members('dezeviz')[0]);
  await expect(page.getByRole('button', { name: 'Odonto', exact: true })).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect(await page.evaluate(() => [...produtos])).toEqual([
    expect.stringContaining('Saúde,Odonto'),
  ]);
});

test('cards and products wait no longer than a while for the list of what the member has', async ({
  page,
}) => {
  const soltar = await segurar(page, /GestaoFinanceira\/ramos/);
  await page.addInitScript(anotarProdutos);
  await page.goto('/login');
  await entrarSemRecarregar(page, members('dezeviz')[0]);
  const cartao = page.getByRole('button', { name: /^Abrir cartão Saúde/ });
  await expect(cartao).toBeVisible();
  await expect(page.getByRole('button', { name: 'Odonto', exact: true })).toBeVisible();

  const antes = await cartao.boundingBox();
  soltar();
  await expect(page.locator('app-avisos snackbar')).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect((await cartao.boundingBox())?.y).toBeCloseTo(antes?.y ?? 0, -1);
  expect(await page.evaluate(() => produtos.size)).toBe(1);
});

test('links open product lines and features, and leave no trace', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/orbel/home?idPlataforma=9');
  await expect(page.getByRole('button', { name: 'Previdência' })).toHaveAttribute(
    'aria-current',
    'page',
  );
  await expect(page).toHaveURL('/orbel/home');

  await page.goto('/orbel/home?rota=guiaOdonto');
  await expect(page).toHaveURL('/guia-odonto/home');
  await page.goBack();
  await expect(page).toHaveURL('/orbel/home');
});

test('a block that fails or comes broken leaves out only itself', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  const atendimentos = 'Cms/atendimentos';
  backend.script('GET', 'Cms/home-app/banner-boas-vindas', { status: 500 });
  backend.script('GET', 'Cms/destaques-produtos', { body: { data: [null, 'x', {}] } });
  backend.script('GET', 'Oferta/produtos', { body: { data: 'x' } });
  backend.script('GET', 'Configuracao/abas', { body: {} });
  backend.script('GET', atendimentos, { status: 500 });

  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Seguro Residencial' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Destaques' })).toBeHidden();

  const cuidado = page.locator('app-atendimentos');
  await expect(cuidado.getByRole('alert')).toBeVisible();
  backend.script('GET', atendimentos, {});
  await cuidado.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(cuidado.getByRole('button', { name: 'Guia Médico' })).toBeVisible();
});

for (const tenant of ['dezeviz', 'odonto', 'singular'] as const) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test('the home can be used before its answers are there, and hardly moves when they come', async ({
      page,
      backend,
      entrar,
    }) => {
      await entrar();
      await page.addInitScript(somarMovimentos);
      for (const path of lentos) backend.script('GET', path, { delay: 1500 });
      await page.goto('/');
      await expect(aba(page, 'Início')).toBeVisible();
      await aba(page, 'Novidades').click();
      await expect(page).toHaveURL('/orbel/news');
      await aba(page, 'Início').click();

      await expect(page.locator('app-destaques app-secao-card').first()).toBeVisible();
      await page.waitForLoadState('networkidle');
      expect(await page.evaluate(() => movimento)).toBeLessThan(0.1);
    });
  });
}

test('pulling the home loads it anew, and empties nothing', async ({ page, backend, entrar }) => {
  await entrar();
  await page.goto('/');
  const guia = page.locator('app-atendimentos').getByRole('button', { name: 'Guia Médico' });
  await expect(guia).toBeVisible();
  await page.waitForLoadState('networkidle');
  // The code for pulling the page down loads when the phone has nothing else to do: wait for it.
  await expect(page.locator('ion-refresher.refresher-native')).toBeAttached();
  const pedidos = () => backend.requests.filter(({ path }) => path === 'Cms/atendimentos').length;
  const antes = pedidos();

  backend.script('GET', 'Cms/atendimentos', { status: 500 });
  await page.mouse.move(180, 300);
  await page.mouse.down();
  await page.mouse.move(180, 600, { steps: 10 });
  await page.mouse.up();
  await expect.poll(pedidos).toBeGreaterThan(antes);
  await page.waitForLoadState('networkidle');
  await expect(guia).toBeVisible();
});

const lentos = [
  'Cms/atendimentos',
  'Cms/destaques-produtos',
  'Cms/destaques-vestra',
  'Cms/home-app/banner-boas-vindas',
  'Comum/acesso-rapido',
  'Configuracao/abas',
  'Configuracao/configuracao-app',
  'Configuracao/configuracao-aplicativo-cms',
  'GestaoFinanceira/ramos',
  'Oferta/produtos',
  'Produto/dezeviz/gestao-permissao/dadossegurados',
  'Produto/dezeviz/odonto/familias',
  'Produto/vestra/plano',
];

declare let movimento: number;

/** Runs in the page: adds up how far its parts have moved by themselves, without a tap. */
function somarMovimentos(): void {
  Object.assign(globalThis, { movimento: 0 });
  new PerformanceObserver((lista) => {
    for (const mudanca of lista.getEntries() as (PerformanceEntry & Mudanca)[]) {
      if (!mudanca.hadRecentInput) movimento += mudanca.value;
    }
  }).observe({ type: 'layout-shift', buffered: true });
}

declare let produtos: Set<string>;

/** Runs in the page: notes every order in which the header shows the products. */
function anotarProdutos(): void {
  Object.assign(globalThis, { produtos: new Set() });
  new MutationObserver(() => {
    const abas = [...document.querySelectorAll('main-header nav button')];
    if (abas.length) produtos.add(abas.map((aba) => aba.textContent.trim()).join());
  }).observe(document, { childList: true, subtree: true });
}

interface Mudanca {
  value: number;
  hadRecentInput: boolean;
}

test.describe('in the cooperative', () => {
  test.use({ tenant: 'singular' });

  test('an area that is slow to open doesn’t cover the tab that the member has tapped since', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/orbel/home');
    const areas = page.getByRole('navigation', { name: 'Seus produtos' });
    const soltar = await segurar(page, '**/obter-aluno-caso-possua-conta-na-faculdade*');
    const pedido = page.waitForRequest('**/obter-aluno-caso-possua-conta-na-faculdade*');
    await areas.getByRole('button', { name: 'Faculdade Vestra' }).click();
    await pedido;
    await areas.getByRole('button', { name: 'Odonto' }).click();
    soltar();
    await page.waitForLoadState('networkidle');
    await expect(page).toHaveURL('/orbel/home');
    await expect(areas.locator('[aria-current]')).toHaveText(/Odonto/);
  });
});
