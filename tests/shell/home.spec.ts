import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

test('new members are shown around, once', async ({ page }) => {
  test.slow();
  await entrarPelaTela(page, members('dezeviz')[0]);
  await expect(page.getByRole('heading', { name: 'Serviços', exact: true })).toBeVisible();
  const [passo, total] = (await page.getByText(/^1\/\d$/).innerText()).split('/').map(Number);
  for (let i = passo; i < total; i++) await page.getByRole('button', { name: 'Próximo' }).click();
  await page.getByRole('button', { name: 'Finalizar' }).click();

  await page.reload();
  await expect(page.getByRole('button', { name: 'Abrir cartão Saúde' })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('the cards of the family are one tap away', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('button', { name: 'Cartões de Marina Souza' }).click();
  await page.getByRole('button', { name: 'Clara Lima Souza' }).click();
  const cartoes = page.locator('orbel-home-cartao-virtual article');
  await expect(cartoes).toContainText(['Clara Lima Souza', 'Clara Lima Souza']);
  await cartoes.getByRole('button', { name: 'Token de atendimento' }).click();
  await expect(page).toHaveURL(/\/produtos\/saude-seguradora-carteira\/\d+\?exibirToken=true/);
});

const segurados = 'Produto/dezeviz/gestao-permissao/dadossegurados';

test('the card is there before the back end answers', async ({ page, backend, entrar }) => {
  await entrar();
  backend.script('GET', segurados, { delay: 20_000 });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Abrir cartão Saúde' })).toBeVisible();
});

for (const [quais, resposta] of Object.entries({
  'were refused': { status: 403 },
  'nobody shares any more': { body: { data: null } },
})) {
  test(`cards that ${quais} stay away until they come again`, async ({ page, backend, entrar }) => {
    await entrar();
    const saude = page.getByRole('button', { name: 'Abrir cartão Saúde' });
    backend.script('GET', segurados, resposta);
    await page.goto('/');
    await page.waitForLoadState('networkidle');
    await expect(saude).toBeHidden();

    backend.script('GET', segurados, { status: 503 });
    await page.reload();
    const faltam = page.getByRole('button', { name: 'Carregar os cartões que faltam' });
    await expect(faltam).toBeVisible();
    await expect(saude).toBeHidden();

    backend.script('GET', segurados, {});
    await faltam.click();
    // It comes before the cards that are already there, and the row stays at its beginning.
    await expect(saude).toBeInViewport();
  });
}

test('what is new is told, until the member has had enough of it', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  const novidade = { idPopup: 4, titulo: 'Novo por aqui', publicoBeneficiario: true };
  backend.script('GET', 'Cms/novidades/popup', { body: { data: novidade } });
  await page.goto('/');
  await expect(page.getByRole('dialog', { name: 'Novo por aqui' })).toBeVisible();
  await page.getByText('Não mostrar novamente').click();
  await page.getByRole('button', { name: 'Fechar', exact: true }).click();

  const visto = () => backend.requests.find(({ path }) => path.includes('popup/visualizacao'));
  await expect
    .poll(() => visto()?.body)
    .toMatchObject({
      ignorarPopup: true,
      quantidadeVisualizacaoAtual: 1,
    });
});

test('what the family offers waits at the top until it is answered', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  const oferta = page.getByRole('button', { name: 'Permissões recebidas' });
  await oferta.click();
  await page.getByRole('checkbox', { name: /Confirmo que li/ }).check();
  await page.getByRole('button', { name: 'Estou de acordo', exact: true }).click();
  await page.getByRole('radio', { name: 'Sim' }).check();
  await page.getByRole('button', { name: 'Salvar' }).click();
  await page.getByRole('button', { name: 'Concluir' }).click();
  await expect(page).toHaveURL('/orbel/home');
  await expect(oferta).toHaveCount(0);
});

test('what the broker sells begins with its first card at each return', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  const fila = page.locator('app-cotacao .ui-scroller');
  for (let vez = 0; vez < 4; vez++) {
    await fila.locator('button').last().scrollIntoViewIfNeeded();
    await page.getByRole('tab', { name: 'Produtos' }).click();
    await expect(page).toHaveURL('/orbel/product');
    await page.getByRole('tab', { name: 'Início' }).click();
    await expect(fila.locator('button').first()).toBeInViewport({ ratio: 1 });
  }
});

test('the tabs can be reached and used by keyboard', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/');
  await page.getByRole('tab', { name: 'Produtos' }).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Produtos', level: 1 })).toBeFocused();
  await expect(page).toHaveURL('/orbel/product');
});

test.describe('of a cooperative', () => {
  test.use({ tenant: 'singular', phone: 'android' });

  test('the cards stay at hand without network', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/');
    await expect(page.getByRole('button', { name: 'Cartão Virtual' })).toBeVisible();
    await page.waitForLoadState('networkidle');
    await page.evaluate(() => phone.offline());
    await page.getByRole('button', { name: 'Você está sem internet' }).click();
    await expect(page).toHaveURL(/selecionar-produto-carteira\?isNavigationModoOffline=S/);
  });
});
