/*
 * Takes the insurer's health orders from the list to a decision: searching and filtering,
 * releasing with a face check, refusing, sending documents and asking for an exam. Helpers bring
 * the page to a known state, and some of them also check it. Answers are altered in three ways:
 * scripted at the back end, rewritten by `changeAnswer`, or held back by `segurar` until the
 * function it returns is called. Where an action must happen once or not at all, the recorded
 * requests are counted, since the screen alone cannot show that.
 */
import type { Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { anexar, botao, enviados, escolher, preencher, segurar } from '../steps.ts';
import { openInApp } from '../walk/in-page.ts';

const raiz = '/produtos/saude-seguradora-autorizacoes';
const api = 'Produto/dezeviz/saude/autorizacoes';

// Triples the time limit for each test of the file.
test.slow();
test.beforeEach(({ entrar }) => entrar());

/**
 * Finds a card by the order's number, which may stand anywhere in its text.
 */
const pedido = (page: Page, numero: string) => page.locator('app-pedido-card', { hasText: numero });
/** The requests that refuse an order. They are sent as GET. */
const recusas = ({ requests }: Backend) =>
  requests.filter(({ path }) => path.includes('/cancelar/'));

/**
 * Loads the list afresh and opens the orders that await a release. The last line is a check as
 * well as a wait: order 88210437 must still be pending, and one test calls this at its end for
 * that reason alone.
 */
async function abrirPendentes(page: Page): Promise<void> {
  await page.goto(`${raiz}/lista`);
  await page.getByText('Liberação de atendimento').click();
  await expect(pedido(page, '88210437')).toContainText('Biometria Pendente');
}

/**
 * Needs the request form to be open at the step with 'Local do exame'. Goes from a street address
 * to the providers near it and takes one; the postal code that is sent later comes from the
 * address picked here.
 */
async function escolherPrestador(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Local do exame' }).click();
  await page.getByRole('button', { name: 'Buscar por CEP' }).click();
  await page.getByRole('searchbox').fill('rua augusta 1500');
  await page.getByRole('button', { name: 'Rua Augusta, 1500' }).click();
  await expect(page.getByRole('button', { name: 'Endereço Rua Augusta' })).toBeVisible();
  await botao(page, 'Procurar prestadores').click();
  // Each provider has a button of its own, so the button is looked for inside the right article.
  await page.getByRole('article', { name: 'Laboratório Aurora' }).getByRole('button').click();
}

test('a search shows what it has found, whatever the keyboard does', async ({ page }) => {
  await page.goto(`${raiz}/lista`);
  const busca = page.getByRole('searchbox');
  const cartoes = page.locator('app-pedido-card');
  await busca.focus();
  // Imitates the keyboard of a phone, which takes away part of the window's height.
  await page.setViewportSize({ width: 360, height: 400 });
  await busca.fill('882103');
  await expect(cartoes).toHaveCount(8);
  // Nine tenths of the first card must be on the screen, so a result hidden below the field does
  // not count.
  await expect(cartoes.first()).toBeInViewport({ ratio: 0.9 });

  await cartoes.nth(4).scrollIntoViewIfNeeded();
  // Android closes the keyboard like this: the window grows, and the focus stays in the field.
  await page.setViewportSize({ width: 360, height: 740 });
  // Lets the page draw a frame first. A page that jumps back to the focused field on a resize
  // would otherwise pass the checks below before it has moved.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(cartoes.nth(4)).toBeInViewport();
  await expect(busca).not.toBeInViewport();

  await busca.press('Enter');
  // The text beside the locator is what a failure of this check is reported with.
  await expect(busca, 'the search key puts the keyboard away').not.toBeFocused();
});

test('orders are listed for each person, paged, filtered and searched', async ({ page }) => {
  // Holds back the states while the list and the filter are opened, until `soltar()` lets them
  // through.
  const soltar = await segurar(page, /autorizacao\/situacoes/);
  await page.goto(raiz);
  await page.getByRole('button', { name: 'Marina Souza' }).click();
  const cartoes = page.locator('app-pedido-card');
  await expect(cartoes).toHaveCount(11);
  // Reaching the last card loads the next page: 11 cards become 13.
  await cartoes.last().scrollIntoViewIfNeeded();
  await expect(cartoes).toHaveCount(13);

  await botao(page, 'Situações de Autorização').click();
  await expect(page.getByRole('link', { name: 'Não encontrou' })).toHaveAttribute(
    'href',
    'tel:08005550201',
  );
  await botao(page, 'Fechar').click();

  await page.getByRole('button', { name: 'Filtrar' }).click();
  // The filter is already open when the states arrive, so 'Negado' has to appear in it without
  // opening it again.
  soltar();
  await botao(page, 'Negado').click();
  await botao(page, 'Aplicar').click();
  await expect(cartoes).toHaveText([/88210416/]);
  await botao(page, 'Limpar filtros').click();

  const busca = page.getByRole('searchbox');
  await busca.fill('movimento');
  await expect(cartoes).toHaveCount(2);
  // A phone's keyboard adds the blank after a word by itself: the search must leave it in the field.
  const pedida = page.waitForResponse(`**/${api}`);
  await busca.fill('clínica ');
  // Waits for the answer to 'clínica ', the moment at which a search might write the trimmed text
  // back. If the blank were lost, the field would end up as 'clínicamovimento'.
  await pedida;
  // Types on after what is there; `fill` would replace it.
  await busca.pressSequentially('movimento');
  await expect(busca).toHaveValue('clínica movimento');
  await expect(cartoes).toHaveCount(2);
  await page.getByRole('button', { name: 'Trocar' }).click();
  await page.locator('ion-modal').getByText('Clara Lima Souza').click();
  await expect(cartoes).toHaveText([/88210137/, /88210130/]);
});

test("nobody sees another plan's orders, or those of who took the permission back", async ({
  page,
}) => {
  // `lugar % 2` is 0 for the first order, the third and so on, and these get a card number of
  // another plan. Of the child's two orders, 88210137 comes first and must vanish, while 88210130
  // keeps its number.
  await changeAnswer(page, api, (pedidos: { segurado: object }[]) =>
    pedidos.map((pedido, lugar) =>
      lugar % 2 ? pedido : { ...pedido, segurado: { ...pedido.segurado, carteirinha: '999' } },
    ),
  );
  await page.goto(raiz);
  await page.getByRole('button', { name: 'Clara Lima Souza' }).click();
  // Comes before the check for absence, which would also hold while the list is still empty.
  await expect(pedido(page, '88210130')).toBeVisible();
  await expect(pedido(page, '88210137')).toHaveCount(0);

  // Drops the child from the people who gave permission, wherever the name stands in the entry.
  // The page is reloaded afterwards so that it asks for them again.
  await changeAnswer(
    page,
    'Produto/dezeviz/gestao-permissao/pacientes/AUTORIZAR_PEDIDO_SAUDE',
    ({ dadosSegurados }: { dadosSegurados: object[] }) => ({
      dadosSegurados: dadosSegurados.filter((um) => !JSON.stringify(um).includes('Clara')),
    }),
  );
  await page.reload();
  await expect(page.getByText('Marina Souza')).toBeVisible();
  await expect(page.getByText('Clara Lima Souza')).toHaveCount(0);
});

test('a failed list is not an empty one', async ({ page, backend }) => {
  // Only the first request for the list fails. The order number in the address has to outlast the
  // failure, because nothing is typed to find the order again.
  backend.script('POST', api, { status: 500, times: 1 });
  await page.goto(`${raiz}/lista?numeroAutorizacao=88210416`);
  await botao(page, 'Tentar novamente').click();
  await pedido(page, '88210416').getByRole('button').click();
  await botao(page, 'Procedimentos').click();
  await expect(page.getByRole('list', { name: 'Negados' })).toContainText('Painel genético');
  await expect(botao(page, 'Carta de negativa')).toBeVisible();
  await page.getByRole('link', { name: 'Falar com a Ouvidoria' }).click();
  await expect(page.getByText('www.exemplo.com.br/ouvidoria', { exact: true })).toBeVisible();
});

test('an order is released with the face, and the member is told once', async ({ page }) => {
  await abrirPendentes(page);
  await botao(page, 'Autorizar').click();
  // These buttons appear one after another; each click waits for the step before it to bring up
  // the next.
  for (const passo of [
    'Realizar Cadastro',
    'Próximo',
    'Concordar',
    'Identificação Facial',
    'Iniciar cadastro',
  ]) {
    await botao(page, passo).click();
  }
  // The face check takes its time, so this waits up to 20 seconds instead of the usual limit.
  await expect(page.getByRole('heading', { name: 'realizado com sucesso' })).toBeVisible({
    timeout: 20_000,
  });
  await page.locator('ion-footer').getByRole('button', { name: 'Voltar' }).click();
  // Counts the message instead of looking for it: told twice, it would still be visible, but the
  // count would be 2.
  await expect(page.getByText('Atendimento liberado.')).toHaveCount(1);
  await expect(page.getByText('Nada para liberar')).toBeVisible();
});

test('a face check that was given up lets no later one release the order', async ({ page }) => {
  await abrirPendentes(page);
  await botao(page, 'Autorizar').click();
  await botao(page, 'Realizar Cadastro').click();
  // Makes sure that the face check has really begun for this order before it is abandoned.
  await expect(botao(page, 'Próximo')).toBeVisible();
  // Goes home and then opens the registration of the face by itself, with no order attached. It
  // succeeds below, and that success must not be credited to the order given up before.
  for (const address of ['/orbel/home', '/biometria-facial-seguros/cadastro']) {
    await page.evaluate(openInApp, { address, records: {} });
  }
  await botao(page, 'Iniciar cadastro').click();
  await expect(page.getByRole('heading', { name: 'realizado com sucesso' })).toBeVisible({
    timeout: 20_000,
  });
  // Fails if the order was released, because it must still show 'Biometria Pendente'.
  await abrirPendentes(page);
});

test('an order is refused from its detail, and a refusal that failed is said so', async ({
  page,
  backend,
}) => {
  // The request itself succeeds; only `data: false` says that the order was not refused. The
  // second attempt, from the detail, gets the usual answer.
  backend.script('GET', `${api}/cancelar/:numero`, { body: { data: false }, times: 1 });
  await abrirPendentes(page);
  await botao(page, 'Não autorizar').click();
  await expect(page.getByText('Estamos com dificuldades')).toBeVisible();

  await page.getByRole('button', { name: 'Autorização de atendimento' }).click();
  // The list stays in the document with a button of the same name, so the search is limited to the
  // detail.
  await page
    .locator('app-detalhe-autorizacao')
    .getByRole('button', { name: 'Não autorizar' })
    .click();
  await expect(page.getByText('Atendimento não autorizado.')).toBeVisible();
  await expect(page.getByText('Nada para liberar')).toBeVisible();
  // Opening the list again must not refuse the order again.
  for (const address of ['/orbel/home', `${raiz}/lista`]) {
    await page.evaluate(openInApp, { address, records: {} });
  }
  await page.getByText('Liberação de atendimento').click();
  await expect(page.getByText('Nada para liberar')).toBeVisible();
  // Two requests: the one answered with `false` and the one that succeeded. A third would mean
  // that reopening the list had refused the order again.
  expect(recusas(backend)).toHaveLength(2);
});

test('an order is refused also when only the answer is lost, and its state comes late', async ({
  page,
  backend,
}) => {
  // Must come before the page is loaded, so that the app's timers run on the clock that the test
  // can move forward.
  await page.clock.install();
  const soltar = await segurar(page, `**/${api}/88210437?*`);
  await abrirPendentes(page);
  // The refusal gets no answer, so the app has to ask for the state of the order to learn what
  // became of it.
  backend.script('GET', `${api}/cancelar/:numero`, { status: 0, times: 1 });
  // Set up before the click, so that the request cannot slip by unnoticed.
  const estado = page.waitForRequest(`**/${api}/88210437?*`);
  await botao(page, 'Não autorizar').click();
  await expect(botao(page, 'Autorizar')).toBeDisabled();
  // The clock may jump only once the question is on its way; earlier, the 18 seconds would pass
  // before the app had begun to wait.
  await estado;
  await page.clock.fastForward(18_000);
  // The answer comes after 18 seconds and must still count. The next test moves on by 30 seconds,
  // and there the app must have stopped waiting.
  soltar();
  await expect(page.getByText('Atendimento não autorizado.')).toBeVisible();
});

test('other decisions need not wait for an order whose state is never answered', async ({
  page,
  backend,
}) => {
  backend.script('GET', `${api}/cancelar/:numero`, { body: { data: false }, times: 1 });
  await page.clock.install();
  // The function that would let the answer through is not kept, so the state is never answered in
  // this test.
  await segurar(page, `**/${api}/88210437?*`);
  await abrirPendentes(page);
  const estado = page.waitForRequest(`**/${api}/88210437?*`);
  await botao(page, 'Não autorizar').click();
  await estado;
  await page.clock.fastForward(30_000);
  await expect(botao(page, 'Autorizar')).toBeEnabled();
});

test('a link neither refuses an order nor says that it was released', async ({ page, backend }) => {
  // The address asks for a refusal and claims a successful face check at the same time. Neither
  // may be believed, as anybody can write a link.
  await page.goto(
    `${raiz}/lista?nrAutorizacao=88210437&action=naoAutorizarPedido&isAutenticationSuccess=true`,
  );
  await page.getByText('Liberação de atendimento').click();
  // Waits for the order first; the two checks below would also hold on a page that has not loaded
  // yet.
  await expect(pedido(page, '88210437')).toBeVisible();
  await expect(page.getByText('Atendimento liberado.')).toBeHidden();
  expect(recusas(backend)).toEqual([]);
});

test("a push opens a child's order, for which the member's own face or a code is asked", async ({
  page,
  backend,
}) => {
  const daFilha = {
    numero: '88210137',
    subStatus: '11',
    status: '',
    segurado: { nome: 'CLARA LIMA SOUZA', cpf: '27195038432' },
  };
  // List and detail give the same order of the child, so both tell one story whichever the app
  // asks for first.
  backend.script('POST', api, { body: { data: [daFilha] } });
  backend.script('GET', `${api}/88210137`, { body: { data: daFilha } });
  // No face check is offered, but a phone number is, which leaves the code as the way to confirm.
  backend.script('GET', 'biometriaFacial/pode-cadastrar-biometria', {
    body: { data: { fullfaceAvailable: false, phoneList: ['+5511987654321'] } },
  });
  await page.goto(`${raiz}?push=true&numeroAutorizacao=88210137`);
  await botao(page, 'Autorizar').click();
  // The member is addressed by name, not the child whose order it is.
  await expect(page.getByText('Marina Souza, ao realizar o processo')).toBeVisible();
  await botao(page, 'Entendi').click();
  // '+5511987654321' is shown without the country code: 55 is dropped, 11 goes into brackets, and
  // the rest is split as 98765-4321.
  await expect(page.getByText('(11) 98765-4321')).toBeVisible();
});

test('an order says why the rest of it is missing, and gets it at another try', async ({
  page,
  backend,
}) => {
  // A refused request that brings its own explanation: the page must show this text as the reason
  // and still offer another try.
  const body = { data: null, hasNotifications: true, mensagem: 'Pedido em atualização.' };
  backend.script('GET', `${api}/88210430`, { status: 422, body, times: 1 });
  await page.goto(`${raiz}/lista`);
  await pedido(page, '88210430').getByRole('button').click();
  const motivo = page.getByText('Pedido em atualização.');
  await expect(motivo).toBeVisible();
  await botao(page, 'Tentar novamente').click();
  await expect(motivo).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Dados do pedido' })).toBeVisible();
});

test('documents that were asked for are sent, and then asked for no more', async ({
  page,
  backend,
}) => {
  // Each failure is scripted just before its attempt and used up by it: 500, then 429 without a
  // body, then 502. The fourth attempt goes through. The file is attached once, so it must survive
  // all three failures.
  backend.script('PUT', `${api}/envioDocumento`, { status: 500, times: 1 });
  await page.goto(`${raiz}/lista`);
  await pedido(page, '88210430').getByRole('button').click();
  await page.getByRole('button', { name: 'Documentação pendente' }).click();
  await anexar(page);
  await botao(page, 'Enviar documentos').click();
  await expect(page.getByText('[OA.S 500]')).toBeVisible();
  backend.script('PUT', `${api}/envioDocumento`, { status: 429, body: null, times: 1 });
  await botao(page, 'Enviar documentos').click();
  await expect(page.getByText('Tente novamente em instantes')).toBeVisible();
  backend.script('PUT', `${api}/envioDocumento`, { status: 502, times: 1 });
  await botao(page, 'Enviar documentos').click();
  // After a 502, the request may or may not have arrived, so the message must claim neither.
  await expect(page.getByText('não sabemos se o envio chegou')).toBeVisible();
  await botao(page, 'Enviar documentos').click();
  await botao(page, 'Ver autorizações').click();
  await pedido(page, '88210430').getByRole('button').click();
  // Waits for the detail to be filled before the missing notice is taken as proof that nothing is
  // pending.
  await expect(page.getByRole('heading', { name: 'Dados do pedido' })).toBeVisible();
  await expect(page.getByText('Documentação pendente')).toBeHidden();
});

test('a refused complement leads to the service desk, also after a failure', async ({
  page,
  backend,
}) => {
  // Two requests fail at once, for the states and for the complements. A single 'Tentar novamente'
  // has to load both, or 'Negado' could not be shown.
  backend.script('GET', 'Cms/dezeviz/saude/autorizacao/situacoes', { status: 503, times: 1 });
  backend.script('GET', `${api}/88210423/complementares`, { status: 503, times: 1 });
  await page.goto(`${raiz}/autorizacoes-complementares/88210423`);
  await botao(page, 'Tentar novamente').click();
  await expect(page.getByText('Negado')).toBeVisible();
  await botao(page, 'Sessão De Pilates').click();
  await page.getByRole('link', { name: 'Solicitar reanálise' }).click();
  await expect(page).toHaveURL('/sac');
});

test('an exam is asked for, once, and shows in the list', async ({ page, backend }) => {
  // Keeps the request open for half a second, so that the second click of the double click falls
  // into it.
  backend.script('POST', `${api}/solicitacoes`, { delay: 500 });
  await page.goto(`${raiz}/lista`);
  await botao(page, 'Solicitar autorização').click();
  await botao(page, 'Continuar').click();
  await escolher(page, 'Tipo de atendimento', 'Exames');
  await botao(page, 'Continuar').click();
  await escolher(page, 'Especialidade', 'Cardiologia');
  await escolherPrestador(page);

  // Pressed with the professional missing: nothing is sent, and the focus goes to the first field
  // to fill in.
  await botao(page, 'Solicitar').click();
  await expect(page.getByRole('textbox', { name: 'Nome do profissional' })).toBeFocused();
  await preencher(page, { 'Nome do profissional': 'Ana Reis', 'Número do conselho': '1234' });
  await escolher(page, 'Estado do conselho', 'Bahia');
  await anexar(page);
  await botao(page, 'Solicitar').dblclick();
  await expect(page.getByRole('heading', { name: 'Autorização solicitada' })).toBeFocused();
  // A list of one entry, so the double click must have led to a single request. 'Bahia' is sent as
  // 'BA', and the council 'CRM' without having been chosen in this test.
  expect(enviados(backend, '/solicitacoes')).toMatchObject([
    {
      codigoConselhoProfissionalSolicitante: 'CRM',
      estadoConselhoProfissionalSolicitante: 'BA',
      cepEnderecoPrestador: '01310100',
      documentos: [{ tipo: 'PEDIDO' }],
    },
  ]);

  await page.locator('avaliacao-card').getByText('5', { exact: true }).click();
  await page.getByRole('dialog', { name: 'Muito obrigado' }).waitFor();
  await page.keyboard.press('Escape');
  // The thanks must be gone before 'Fechar' is pressed, or its window could still lie over the
  // page.
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await botao(page, 'Fechar').click();
  await expect(pedido(page, '88210501')).toContainText('Em análise');
});

test('an RT-PCR test needs no specialty, and stays that of the chosen person after a reload', async ({
  page,
  backend,
}) => {
  // An accepted request may come without a protocol.
  backend.script('POST', `${api}/solicitacoes`, { body: { data: null, mensagem: 'Recebida.' } });
  await page.goto('/produtos/saude-seguradora-covid');
  await page.getByRole('button', { name: 'Solicitar autorização de exame' }).click();
  await page.getByText('Clara Lima Souza').click();
  await expect(page).toHaveURL(`${raiz}/solicitarCovid`);
  // The chosen person's card number before the reload. Without blanks and hyphen it is
  // 09940004410027030, the `codigoSegurado` that the request must carry at the end.
  await expect(page.getByText('0 994 0004 41002703-0')).toBeVisible();
  // After this, the person is not chosen again, so the choice has to survive the reload.
  await page.reload();
  await escolherPrestador(page);
  await preencher(page, { 'Nome do profissional': 'Ana Reis', 'Número do conselho': '1234' });
  await escolher(page, 'Estado do conselho', 'Bahia');
  await expect(page.getByRole('group', { name: 'Laudo Médico' })).toBeVisible();
  await anexar(page);
  await botao(page, 'Solicitar').click();
  // Reachable although the answer had no protocol: the request must be treated as accepted. The
  // new form asks for the type of care again.
  await botao(page, 'Solicitar outra autorização').click();
  await expect(page.getByRole('button', { name: 'Tipo de atendimento' })).toBeVisible();
  expect(enviados(backend, '/solicitacoes')).toMatchObject([
    { codigoEspecialidade: '16449', codigoSegurado: '09940004410027030' },
  ]);
});
