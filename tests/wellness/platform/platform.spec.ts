import { expect, test } from '../../app.ts';
import { botao, responder } from '../../steps.ts';

/** Runs in the page: the member has never been in the wellness area on this phone. */
async function esquecerOBemEstar(): Promise<void> {
  const aberto = indexedDB.open('__orbeldb');
  await new Promise((pronto) => (aberto.onsuccess = pronto));
  const escrita = aberto.result.transaction('valores', 'readwrite');
  escrita.objectStore('valores').delete(IDBKeyRange.bound('BEM_ESTAR_', 'BEM_ESTAR_~'));
  escrita.objectStore('valores').delete('jaAcessouBemEstar');
  await new Promise((pronto) => (escrita.oncomplete = pronto));
  aberto.result.close();
}

test('a newcomer answers the first questions, and connects a tracker', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  await page.goto('/zad-iziro/healthscore-ajuda');
  await expect(page.getByText('680 a 1000')).toBeVisible();
  await page.evaluate(esquecerOBemEstar);
  await page.goto('/zad-iziro/home');

  const proximo = botao(page, 'Próximo');
  await proximo.click();
  await page.getByLabel('Altura').pressSequentially('175');
  await page.getByLabel('Peso').pressSequentially('2790');
  await expect(proximo).toBeDisabled();
  await page.getByLabel('Peso').clear();
  await page.getByLabel('Peso').pressSequentially('70250');
  await proximo.click();
  await expect(page.getByText('O peso deve estar entre 28 kg e 300 kg')).toBeVisible();
  await page.getByLabel('Peso').clear();
  await page.getByLabel('Peso').pressSequentially('10250');
  await proximo.click();
  await botao(page, 'Pular').click();

  const body = { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' };
  backend.script('POST', 'zad-iziro/questionario-inicial', { body, times: 1 });
  await proximo.click();
  await expect(page.locator('aviso-de-falha')).toHaveText('Tente mais tarde.');
  const envio = page.waitForRequest(/questionario-inicial/);
  await proximo.click();
  expect((await envio).postDataJSON()).toEqual({ peso: '102,50', altura: '1,75' });
  await botao(page, 'Ver minha pontuação').click();

  await expect(page.getByText('102,5 kg')).toBeVisible();
  await botao(page, 'Sim').click();
  await page.getByRole('link', { name: /Pulsário/ }).click();
  await page.getByRole('switch', { name: 'Sono' }).click();
  const conectar = async () => {
    await botao(page, 'Conectar').click();
    const parceiro = page.context().waitForEvent('page');
    await responder(page, 'Abrir');
    await (await parceiro).close();
    await expect(page.getByText('Última sincronização')).toBeVisible();
  };
  await conectar();
  await expect(page.getByRole('switch', { name: 'Sono' })).not.toBeChecked();
  await botao(page, 'Desconectar').click();
  await expect(botao(page, 'Conectar')).toBeVisible();

  // The answer to a new connection may lack the connection itself.
  await page.route('**/zad-iziro/servicos/conexao?**', async (route) => {
    if (route.request().method() !== 'POST') return route.fallback();
    const response = await route.fetch();
    await route.fulfill({ response, json: { data: true } });
  });
  await conectar();
});

test('the home recovers from a failure, and shows the days and figures chosen', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  backend.script('GET', 'zad-iziro/pontuacoes-saude', { status: 500 });
  await page.goto('/zad-iziro/home');
  await expect(botao(page, 'Tentar novamente').first()).toBeVisible();
  backend.reset();
  await botao(page, 'Tentar novamente').first().click();
  await expect(page.getByRole('link', { name: /^6\d\d pontos/ })).toBeVisible();

  await expect(botao(page, 'Próximo dia')).toBeHidden();
  await expect(page.getByText('67,8 kg')).toBeVisible();
  await botao(page, 'Dia anterior').click();
  await botao(page, 'Dia anterior').click();
  await expect(page.getByText('68,2 kg')).toBeVisible();

  await page.getByRole('link', { name: 'Reorganizar' }).click();
  await expect(page.getByRole('checkbox', { name: /IMC/ })).toBeDisabled();
  await page.getByRole('checkbox', { name: /Queima/ }).uncheck();
  await page.getByRole('checkbox', { name: /IMC/ }).check();
  await botao(page, 'Subir Passos').click();
  await expect(botao(page, 'Subir Passos')).toBeFocused();
  await expect(page.getByText(/^Passos, 2 de \d+$/)).toBeAttached();
  await page.keyboard.press('Enter');
  await botao(page, 'Salvar').click();
  await expect(page.locator('zad-iziro-resumo-do-dia a.ui-row')).toHaveText([
    /Passos/,
    /Horas dormidas/,
    /Peso/,
    /Distância/,
    /IMC\s*24,16/,
  ]);
  const produtos = page
    .locator('zad-iziro-home')
    .getByRole('navigation', { name: 'Seus produtos' });
  await expect(produtos.locator('[aria-current]')).toHaveCount(0);

  await botao(page, 'Semana').click();
  await botao(page, 'Zoom').click();
  await page.getByText('Outro período').click();
  const leitura = page.waitForRequest(/pontuacoes-saude/);
  await botao(page, 'Confirmar').click();
  await leitura;
  await expect(page.locator('ion-modal zad-iziro-barras')).toBeVisible();

  await page.getByRole('button', { name: 'Comprimir' }).click();
  await produtos.getByRole('button', { name: 'Início' }).click();
  await expect(page).toHaveURL(/orbel\/home/);
});

test('the family history sends the last answer too, and nothing for what is skipped', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/zad-iziro/questionario-familiar');
  await botao(page, 'Próximo').click();
  const falta = page.getByText('Selecione uma opção ou clique em pular!');
  await expect(falta).toBeInViewport();
  await page.getByLabel('Sim, os dois têm').check();
  await expect(falta).toBeHidden();
  await botao(page, 'Próximo').click();
  await botao(page, 'Pular').click();
  await botao(page, 'Pular').click();
  await page.getByRole('radio', { name: 'Não' }).check();
  const envio = page.waitForRequest(/\/questionario-familiar\?/);
  await botao(page, 'Concluir').click();
  expect((await envio).postDataJSON()).toEqual({ pht: '2', stk: '0' });
  await expect(page).toHaveURL(/detalhes-body-home/);
});

test.describe('on an iPhone', () => {
  test.use({ phone: 'ios' });

  test('who has connected the health data reads so where activities are recorded', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/zad-iziro/gadgets-integracao-conexao-healthkit');
    await botao(page, 'Conectar').click();
    await responder(page, 'Fechar');
    await page.goto('/zad-iziro/atividade');
    await expect(page.getByText('Conectado com Apple Saúde')).toBeVisible();
  });
});
