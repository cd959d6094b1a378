/*
 * Drives the reimbursement pages in a browser against a scripted back end: requests, previews, the
 * history, pendencies and yearly statements. Every test starts signed in, and a few sign in again
 * as another member. A test steers the app from outside in two ways: `backend.script` sets what a
 * path answers, and `segurar` holds matching calls back until the function it returns is called.
 * Both have to stand before the tap that causes the call. What the app has sent is read afterwards
 * with `enviados`.
 */
import type { Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';
import type { Reembolso } from '../../src/app/reimbursement/shared/reembolso.ts';
import { day } from '../../backend/dates.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import {
  anexar,
  botao,
  campo,
  enviados,
  escolher,
  janela,
  responder,
  segurar,
  texto,
} from '../steps.ts';
import { dia, digitarCep, digitarConta, proximo, rascunhos } from './steps.ts';

const RAIZ = '/produtos/saude-seguradora-reembolsos';
const API = 'Produto/dezeviz/saude/reembolsos';

/**
 * With this answer the request form opens without the face check, so it has to be called before
 * the form is opened.
 */
function semBiometria(backend: Backend): void {
  backend.script('GET', 'biometriaFacial/pode-cadastrar-biometria', {
    body: { data: { restringirPorContrato: false } },
  });
}

/**
 * Each row of the history is a button. Tests count these buttons to count requests, so another
 * button inside `app-registros` would break their numbers.
 */
const linhas = (page: Page) => page.locator('app-registros').getByRole('button');

// Whole requests, of several steps each.
test.slow();
// The promise of `entrar` is returned, so no test begins before the sign-in is done.
test.beforeEach(({ entrar }) => entrar());

// The first two steps are tried with something missing or wrong before they are completed, because
// the message has to be scrolled into view and not merely exist.
test('a request goes through its steps, is sent once and shows in the history', async ({
  page,
  backend,
}) => {
  semBiometria(backend);
  await page.goto(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await responder(page, 'Entendi');
  await botao(page, /Clara Lima Souza/).click();

  // Without a title `proximo` doesn't wait for another step: here the form has to stay where it is
  // and show its error.
  await proximo(page);
  await expect(texto(page, 'Campo obrigatório')).toBeInViewport();
  await escolher(page, 'Tipo de procedimento', 'Consulta Médica');
  await page.getByRole('radio', { name: 'Telemedicina' }).check();
  await escolher(page, 'Especialidade', 'Pediatria');
  await campo(page, 'Data do procedimento').fill(dia(-3));
  // Typed with a comma, 1234,50 is sent below as '1234.5', with a dot and without the last zero.
  await campo(page, 'Valor total do procedimento').fill('1234,50');
  await proximo(page, 'Preencha os campos abaixo');

  // The form refuses this CPF for the provider because it is equal to one it compares with. The
  // CNPJ typed next takes its place and is what goes out as `cpfCnpjPrestador`.
  await campo(page, /^CPF\/CNPJ/).fill('27195038432');
  await proximo(page);
  await expect(texto(page, 'CPF do prestador não pode ser igual')).toBeInViewport();
  await campo(page, /^CPF\/CNPJ/).fill('11222333000181');
  await campo(page, /^Nome do prestador/).fill('Clínica Boa Vista');
  await campo(page, 'Número do conselho').fill('123456');
  // A CEP that isn't found gives a message at once, without 'Próximo'. `digitarCep` then
  // overwrites it and waits for the address, so the form isn't sent on before that answer.
  await campo(page, 'CEP').fill('00000000');
  await expect(texto(page, 'CEP não encontrado')).toBeVisible();
  await digitarCep(page);
  await escolher(page, 'Favorecido', 'Marina Souza');
  await escolher(page, 'Tipo de pagamento', /conta corrente/);
  await digitarConta(page);
  // The account saved here, 30918-7, is needed by the second request below, which finds it in its
  // list and refuses it as a duplicate.
  await page.getByRole('checkbox', { name: /Salvar conta/ }).check();
  await proximo(page);
  await responder(page, 'Salvar');

  await anexar(page, 'Nota fiscal');
  // The leading zeros are dropped on the way: 000123 is sent as '123'.
  await campo(page, 'Número da Nota fiscal').fill('000123');
  await campo(page, 'Data de emissão').fill(dia(-3));
  await proximo(page, 'Revise as informações');

  // A refusal inside an otherwise normal answer: no data, but a message. It holds for one call
  // only, so the next tap can succeed.
  backend.script('POST', `${API}/solicitacoes`, {
    body: { data: null, hasNotifications: true, mensagem: 'Sistema em manutenção.' },
    times: 1,
  });
  await botao(page, 'Solicitar reembolso').click();
  await expect(texto(page, 'Sistema em manutenção.')).toBeInViewport();
  // The delay leaves time to tap the button again while it reads 'Enviando'. That second tap must
  // not send anything.
  backend.script('POST', `${API}/solicitacoes`, { delay: 400 });
  await botao(page, 'Solicitar reembolso').click();
  await botao(page, 'Enviando').click();
  await expect(texto(page, 'Reembolso solicitado')).toBeInViewport();
  // Two calls are right: the refused one and the accepted one. A third would come from the tap on
  // 'Enviando'. The accepted one is at index 1.
  expect(enviados(backend, '/solicitacoes')).toHaveLength(2);
  // Several labels chosen in the form go out as other values: 'Telemedicina' as 'Teleatendimento',
  // 'Pediatria' as the code 225124, and the payee Marina Souza as her CPF.
  expect(enviados(backend, '/solicitacoes')[1]).toMatchObject({
    nomeSegurado: 'Clara Lima Souza',
    valorProcedimento: '1234.5',
    tipoAtendimento: 'Teleatendimento',
    codigoCboEspecialidade: '225124',
    cpfCnpjPrestador: '11222333000181',
    codigoConselhoPrestador: 'CRM',
    cpfFavorecido: '52998224725',
    codigoBanco: '341',
    agenciaBanco: '4821',
    contaBanco: '30918',
    digitoContaBanco: '7',
    dataProcedimento: expect.stringContaining(day(-3)) as unknown,
    numeroNotaFiscal: '123',
    indTipoComprovante: 'E',
  });

  await page.locator('ion-footer').getByRole('button', { name: 'Fechar' }).click();
  await expect(linhas(page).first()).toContainText(/Clara Lima Souza\s*Em análise/);

  // The next request offers the provider and the account of this one, and the member can add another account.
  await botao(page, 'Solicitar reembolso').click();
  await escolher(page, 'Tipo de procedimento', 'Exames');
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await campo(page, 'Valor total do procedimento').fill('80');
  await proximo(page, 'Preencha os campos abaixo');
  // Nothing has been typed about the provider in this request, so the checked entry can only come
  // from the one before.
  await expect(page.getByRole('radio', { name: /Clínica Boa Vista/ })).toBeChecked();
  await escolher(page, 'Favorecido', 'Marina Souza');
  await escolher(page, 'Tipo de pagamento', /conta corrente/);
  await botao(page, 'Nova conta').click();
  await expect(texto(page, 'Agência (sem dígito)')).toBeVisible();
  // Types the saved account again on purpose, to be refused as a duplicate. Afterwards only the
  // number changes to 55555; bank, branch and digit stay as typed, and that is enough for a new
  // account.
  await digitarConta(page);
  await botao(page, 'Avançar').click();
  await expect(texto(page, 'Conta duplicada')).toBeInViewport();
  await responder(page, 'Fechar');
  await campo(page, 'Conta').fill('55555');
  await botao(page, 'Avançar').click();
  await expect(texto(page, 'Para usá-la, escolha-a na lista')).toBeInViewport();
  // The list shortens accounts to their last two figures and the digit: 30918-7 becomes ***18-7,
  // and 55555-7 becomes ***55-7. Adding an account doesn't choose it, so the old one is still
  // checked until the member picks the new one.
  await expect(page.getByRole('radio', { name: /\*\*\*18-7/ })).toBeChecked();
  await page.getByRole('radio', { name: /\*\*\*55-7/ }).check();

  // With another payee, the form must not keep the account of the payee before.
  await escolher(page, 'Favorecido', 'Outros');
  await expect(campo(page, 'Conta')).toHaveValue('');
});

test('sessions make the amount, within the limit of the procedure, and outlive a reload', async ({
  page,
  backend,
}) => {
  semBiometria(backend);
  // Opens the form by its URL, which skips the choice of the patient.
  await page.goto(`${RAIZ}/solicitar-reembolso/solicitar`);
  await escolher(page, 'Tipo de procedimento', 'Terapias');
  await escolher(page, 'Especialidade', 'Psicologia');
  await expect(texto(page, 'Procurando por Psicólogos?')).toBeVisible();
  await botao(page, /^Sessões/).click();
  await expect(texto(page, 'A cada 10 sessões')).toBeVisible();
  await responder(page, 'OK');

  await campo(page, 'Quantidade de sessões').fill('2');
  await campo(page, 'Valor da sessão').first().fill('2500,01');
  await campo(page, 'Data da sessão').first().fill(dia(-9));
  await campo(page, 'Data da sessão').last().fill(dia(-2));
  // Both dates and the first amount are filled in, but the second session still has no amount, so
  // the sessions can't be saved yet.
  await expect(botao(page, 'Salvar')).toBeDisabled();
  await campo(page, 'Valor da sessão').last().fill('150,5');
  // The stored draft is encrypted, so the test can't look for the sum in it and only sees that it
  // has changed. The state before has to be read ahead of 'Salvar'. Without the poll below, the
  // reload could come before the draft is written and bring back an older form.
  const guardado = () => rascunhos(page);
  const antes = await guardado();
  await botao(page, 'Salvar').click();
  // The sum of both sessions: 2500,01 + 150,50 = 2650,51, shown with a dot for the thousands. It
  // is checked as text, not as the value of an input, because the member doesn't type it here.
  await expect(campo(page, 'Valor total do procedimento')).toHaveText('2.650,51');
  await expect.poll(guardado).not.toBe(antes);

  // The reload comes while the sessions are open. The draft still has to lead back to the form,
  // with its sum and its specialty.
  await botao(page, /^Sessões/).click();
  await expect(botao(page, 'Salvar')).toBeVisible();
  await page.reload();
  await responder(page, 'Sim, quero continuar');
  await expect(campo(page, 'Valor total do procedimento')).toHaveText('2.650,51');
  await expect(botao(page, /^Especialidade/)).toHaveText('Psicologia');

  await botao(page, 'Voltar').click();
  await responder(page, 'Sair');
  await expect(page).toHaveURL(RAIZ);
});

test('blocked requests are announced, and lead to the page that says so', async ({
  page,
  backend,
}) => {
  backend.script('GET', `${API}/solicitacoesbloqueadas`, { body: { data: true } });
  await page.goto(RAIZ);
  await expect(texto(page, 'Solicitações bloqueadas')).toBeVisible();
  // The entry can still be tapped while requests are blocked, but leads to the explanation instead
  // of the form.
  await botao(page, /^Solicitar prévia/).click();
  await expect(page).toHaveURL(/solicitacoes-reembolso-bloqueadas/);

  // The same path is scripted again to lift the block, and the page has to be loaded anew to ask
  // for it.
  backend.script('GET', `${API}/solicitacoesbloqueadas`, { body: { data: false } });
  await page.goto(RAIZ);
  await botao(page, /^Solicitar prévia/).click();
  await expect(texto(page, 'Prévia de consulta médica')).toBeVisible();
  await expect(texto(page, 'Solicitações bloqueadas')).toBeHidden();
});

test('the history pages, filters, and cancels a request', async ({ page }) => {
  await page.goto(`${RAIZ}/historico`);
  // `nth` counts from zero, so this is the sixth row. Bringing it into view makes the list load
  // further rows, up to the eight expected below.
  await linhas(page).nth(5).scrollIntoViewIfNeeded();
  await expect(linhas(page)).toHaveCount(8);

  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: 'Em análise' }).check();
  await responder(page, 'Aplicar');
  await expect(linhas(page)).toHaveCount(1);

  // Clicking without `first()` works because the filter has left one row. Playwright refuses to
  // click a locator that matches several elements.
  await linhas(page).click();
  // `\s` also accepts a no-break space between R$ and the amount, which a typed space in the
  // pattern would not.
  await expect(janela(page)).toContainText(/Valor solicitadoValor: R\$\s450,00/);
  await botao(page, 'Visualizar nota fiscal').scrollIntoViewIfNeeded();
  await botao(page, 'Cancelar solicitação').click();
  await responder(page, 'Sim');
  await expect(janela(page).getByText('Cancelado')).toBeInViewport();
  await expect(janela(page)).not.toContainText('Valor do reembolso');
  await responder(page, 'Fechar');
  // The filter still holds: the one request 'Em análise' is now 'Cancelado', so it leaves the list
  // and nothing remains.
  await expect(texto(page, 'Sem resultados disponíveis')).toBeVisible();

  await page.locator('custom-segment').getByText('Prévia').click();
  await expect(linhas(page)).toHaveCount(2);
  await linhas(page).first().click();
  await expect(janela(page)).toContainText(/Reembolso em análise.*960,00/);
  await expect(janela(page)).not.toContainText('R$ 0,00');
});

test('the next request can be cancelled while the first is still being cancelled', async ({
  page,
}) => {
  // Keeps the cancellations unanswered, so that the second is asked for while the first is still
  // under way.
  const soltar = await segurar(page, /cancelarReembolso/);
  await page.goto(`${RAIZ}/historico`);
  const abertos = linhas(page).filter({ hasText: /Em análise|Pendente/ });
  await expect(abertos).toHaveCount(2);
  // `all()` gives locators by position, and each is looked up again when it is clicked. This works
  // because held cancellations leave both rows in the filter. If the first row lost its status
  // during the loop, the second would move up to its position, and the locator for the second
  // would find nothing.
  for (const pedido of await abertos.all()) {
    await pedido.click();
    await botao(page, 'Cancelar solicitação').click();
    await responder(page, 'Sim');
    await responder(page, 'Fechar');
  }
  soltar();
  await expect(abertos).toHaveCount(0);
});

test('the history gives the support code when the patients cannot be loaded', async ({
  page,
  backend,
}) => {
  // Both calls fail once only, so 'Tentar novamente' gets the usual answers for the patients and
  // for the filter.
  backend.script('GET', 'Produto/dezeviz/gestao-permissao/pacientes/PREVIA_REEMBOLSO', {
    status: 503,
    times: 1,
  });
  backend.script('GET', 'Cms/dezeviz/saude/reembolsos/previas/situacoes', {
    status: 503,
    times: 1,
  });
  await page.goto(`${RAIZ}/historico/previa`);
  await expect(texto(page, '[OA.S.4.2004]')).toBeVisible();
  await botao(page, 'Tentar novamente').click();
  await expect(linhas(page)).toHaveCount(2);
  // The new try has also loaded the filter's options, which had failed too.
  await botao(page, 'Filtrar').click();
  await expect(page.getByRole('checkbox', { name: 'Em análise' })).toBeVisible();
});

test('after a change of companies the history goes on with the plan that holds', async ({
  page,
  entrar,
  backend,
}) => {
  const { person, contracts } = await entrar('trocou de empresa');
  // Takes the first card of each contract. This relies on the former company's contract standing
  // before the current one in the data of this member.
  const [antigo, novo] = contracts.map(({ cards }) => cards[0].numero);
  const segurado = {
    codigo: antigo,
    nomeSituacao: 'Ativo',
    pessoa: { nome: person.nome, cpf: person.cpf, permissionGranted: true },
  };
  // Both lists of patients are scripted, for requests and for previews. With `times: 1` they name
  // the old card on the first visit only; after the reload the usual answers apply again.
  for (const funcionalidade of ['SOLICITACAO', 'PREVIA'])
    backend.script(
      'GET',
      `Produto/dezeviz/gestao-permissao/pacientes/${funcionalidade}_REEMBOLSO`,
      {
        body: { data: { dadosSegurados: [{ dadoSegurado: { segurado } }] } },
        times: 1,
      },
    );
  // The newest call for the list. Until one has been sent this is undefined, and the poll goes on
  // asking.
  const listado = () => enviados(backend, /reembolsos\/listar/).at(-1);
  await page.goto(`${RAIZ}/historico`);
  // Has to be seen before the reload: it shows that the page has really worked with the old card,
  // which it must then let go.
  await expect.poll(listado).toMatchObject({ beneficiarios: [antigo] });
  await page.reload();
  await expect.poll(listado).toMatchObject({ beneficiarios: [novo] });
});

test('a phone number that comes too late for one request is there for the next', async ({
  page,
}) => {
  // The clock is replaced before the page is opened, so that the page's timers run on it and
  // `runFor` can let fifteen seconds pass at once.
  await page.clock.install();
  const soltar = await segurar(page, `**/${API}/telefones/atendimento`);
  await page.goto(`${RAIZ}/historico`);
  const pedido = linhas(page).filter({ hasText: 'Em análise' }).first();
  const telefone = page.locator('a[href^="tel:"]');
  await pedido.click();
  // After this time the page has stopped waiting for the phone number and shows the request
  // without it.
  await page.clock.runFor(15_000);
  await expect(botao(page, 'Cancelar solicitação')).toBeVisible();
  // The wait is set up before the answer is let go. Set up afterwards, it could miss the answer
  // and never end.
  const resposta = page.waitForResponse(`**/${API}/telefones/atendimento`);
  soltar();
  await resposta;
  // The number has arrived by now, but a request that is already open doesn't change under the
  // member's eyes. It appears when the request is opened again.
  await expect(telefone).toHaveCount(0);
  await responder(page, 'Fechar');
  await pedido.click();
  await expect(telefone).toBeVisible();
});

test('a new request offers another try for the table of what is paid back', async ({
  page,
  backend,
  entrar,
}) => {
  // Minors are not asked for their face, so this test gets to the form without `semBiometria`.
  await entrar('dependente de 16');
  const link = 'Produto/dezeviz/saude/reembolsos/links/tabelareembolso';
  backend.script('GET', link, { status: 500 });
  await page.goto('/produtos/saude-seguradora-reembolsos/solicitar-reembolso/solicitar');
  const tentar = page.getByRole('button', { name: 'Tentar novamente' });
  await expect(tentar).toBeVisible();
  // Takes the place of the failure, so that the next try gets through.
  backend.script('GET', link, {});
  await tentar.click();
  await expect(page.getByRole('button', { name: 'Ver tabela de reembolsos' })).toBeVisible();
  await expect(tentar).toBeHidden();
});

test('a new request starts from an earlier one', async ({ page, backend }) => {
  semBiometria(backend);
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).filter({ hasText: 'Pago' }).first().click();
  await botao(page, 'Novo pedido a partir deste').click();
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('380,00');
  await expect(botao(page, /^Especialidade/)).toHaveText('Cardiologia');
  await page.getByRole('radio', { name: 'Presencial' }).check();
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await proximo(page, 'Preencha os campos abaixo');
  await expect(campo(page, 'CEP')).toHaveValue('01310-100');
  await expect(campo(page, 'CPF do favorecido')).toHaveValue('529.982.247-25');
  // This is the account of the earlier request, 30917. `digitarConta` types 30918, so the value
  // can't be mistaken for one that a helper has entered.
  await expect(campo(page, 'Conta')).toHaveValue('30917');

  await escolher(page, 'Favorecido', 'Outros');
  await expect(campo(page, 'Conta')).toHaveValue('');

  // A request that was interrupted here is offered again before the next one begins.
  for (const [resposta, data] of [
    ['Sim, quero continuar', dia(-1)],
    ['Criar nova solicitação de Reembolso', ''],
  ]) {
    await page.goto(`${RAIZ}/historico`);
    await linhas(page).filter({ hasText: 'Pago' }).first().click();
    await botao(page, 'Novo pedido a partir deste').click();
    await responder(page, resposta);
    await expect(campo(page, 'Valor total do procedimento')).toHaveValue('380,00');
    // Both answers lead to 380,00, because the earlier request has that amount as well. Only the
    // date tells them apart: the interrupted request had yesterday's date, while a new one starts
    // without any.
    await expect(campo(page, 'Data do procedimento')).toHaveValue(data);
  }
});

test('whatever keeps a request from going on is told in view', async ({ page, backend }) => {
  semBiometria(backend);
  // The savings account can still be chosen, but its type is missing: a field that is `undefined`
  // is left out of JSON. The change relies on the order of the list, current account first.
  await changeAnswer(page, 'reembolsos/tipospagamento', ([corrente, poupanca]: object[]) => [
    corrente,
    { ...poupanca, tipoContaBancaria: undefined },
  ]);
  // The earlier request has only the code of its bank, not the name.
  await changeAnswer(page, 'reembolsos/detalhar/**', (reembolso: Reembolso) => {
    // For a request without a bank account the change goes into a new object and is lost, instead
    // of failing on undefined.
    Object.assign(reembolso.favorecido?.dadosPagamento?.contaBancaria ?? {}, { nomeBanco: '0' });
    return reembolso;
  });
  const cep = 'Produto/dezeviz/saude/enderecos/cep/:cep';
  backend.script('GET', cep, { status: 500 });
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).filter({ hasText: 'Pago' }).first().click();
  await botao(page, 'Novo pedido a partir deste').click();
  await page.getByRole('radio', { name: 'Presencial' }).check();
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await proximo(page, 'Preencha os campos abaixo');

  // Scrolls down to the account first, so that a message further up is only in view if the app
  // itself brings it there.
  const noFim = () => campo(page, 'Conta').scrollIntoViewIfNeeded();
  await noFim();
  await proximo(page);
  await expect(texto(page, 'Não foi possível buscar o endereço')).toBeInViewport();

  // The member doesn't want to wait for the address, and goes back with the browser's button.
  const soltar = await segurar(page, /enderecos\/cep/);
  await botao(page, 'Tentar novamente').click();
  await proximo(page);
  await page.goBack();
  await expect(texto(page, 'Passo 1 de 4')).toBeVisible();
  // The working answer is in place before the held call is let go, so that coming back to this
  // step can find the address.
  backend.script('GET', cep, {});
  soltar();
  await proximo(page, 'Preencha os campos abaixo');

  await escolher(page, 'Tipo de pagamento', /conta poupança/);
  await noFim();
  await proximo(page);
  await expect(texto(page, 'Não recebemos o tipo da conta')).toBeInViewport();
  // The current account still has its type, so choosing it is enough to go on.
  await escolher(page, 'Tipo de pagamento', /conta corrente/);
  await proximo(page);
  await responder(page, 'Não salvar');
  await expect(texto(page, 'Passo 3 de 4')).toBeVisible();
});

test('whoever finds a request that was on its way is led to the history first', async ({
  page,
  backend,
}) => {
  semBiometria(backend);
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).filter({ hasText: 'Pago' }).first().click();
  await botao(page, 'Novo pedido a partir deste').click();
  await page.getByRole('radio', { name: 'Presencial' }).check();
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await proximo(page, 'Preencha os campos abaixo');
  await proximo(page);
  await responder(page, 'Não salvar');
  await anexar(page, 'Nota fiscal');
  await campo(page, 'Número da Nota fiscal').fill('000124');
  await campo(page, 'Data de emissão').fill(dia(-1));
  await proximo(page, 'Revise as informações');

  // The answer would take fifteen seconds, so the reload cuts the app off from it. The app then
  // can't know whether the request has arrived.
  backend.script('POST', `${API}/solicitacoes`, { delay: 15_000, status: 503 });
  await botao(page, 'Solicitar reembolso').click();
  // The reload must wait until the back end has the request. Any earlier, there would be only a
  // draft to go on with.
  await expect.poll(() => enviados(backend, '/solicitacoes')).toHaveLength(1);
  await page.reload();
  await expect(texto(page, 'pode já ter chegado')).toBeVisible();
  await responder(page, 'Ver histórico');
  await expect(page).toHaveURL(`${RAIZ}/historico`);
});

test('a pendency ends only once its documents have arrived', async ({ page, backend }) => {
  backend.script('POST', 'Produto/dezeviz/saude/reembolso/arquivoAnexo', { status: 500, times: 1 });
  // The documents arrive, but the answer is lost.
  backend.script('POST', `${API}/:numero/solucaopendencia`, { status: 0, times: 1 });
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).filter({ hasText: 'Pendente' }).click();
  await botao(page, /^Resolver pendência/).click();
  await campo(page, 'Comentário').fill('Segue o pedido médico com carimbo.');
  await anexar(page, 'Documento solicitado');
  // The first round fails at the upload, and the comment is not sent. The second uploads the file
  // again and then sends the comment; it has to end in success although the answer to the comment
  // is lost.
  for (const resultado of ['Não foi possível enviar', 'Sucesso!']) {
    await botao(page, 'Enviar').click();
    await responder(page, 'Continuar');
    await expect(texto(page, resultado)).toBeInViewport();
  }
  // The comment is sent last, because it closes the pending request: documents that come later may not arrive.
  expect(enviados(backend, /arquivoAnexo$|solucaopendencia$/).slice(0, 3)).toMatchObject([
    { anexo: [{ nome: 'nota.pdf' }] },
    { anexo: [{ nome: 'nota.pdf' }] },
    { comentario: `(${dia(0)}) Segue o pedido médico com carimbo.` },
  ]);
  await botao(page, 'Concluir').click();
  // One request was 'Em análise' from the start, and the resolved pendency joins it.
  await expect(linhas(page).filter({ hasText: 'Em análise' })).toHaveCount(2);
});

test("a consultation's preview is calculated, and kept as a picture", async ({ page }) => {
  await page.goto(`${RAIZ}/solicitar-previa/consulta/solicitar`);
  await campo(page, 'Data prevista da consulta').fill(dia(5));
  await botao(page, 'Calcular prévia').click();
  await expect(texto(page, /224,00/)).toBeVisible();
  // Listening starts before the tap, because a download that begins earlier would be missed.
  const imagem = page.waitForEvent('download');
  await botao(page, 'Salvar como imagem').click();
  expect((await imagem).suggestedFilename()).toMatch(/^dezeviz_vestra_previa_reembolso_.*\.jpg$/);
});

test('a preview whose answer is lost says where to look', async ({ page, backend }) => {
  // The preview may have been received although no answer comes. Sending it again could create a
  // second one, so the message leads to the history.
  backend.script('POST', `${API}/previas/solicitacoes`, { status: 0 });
  await page.goto(`${RAIZ}/solicitar-previa/outros/solicitar`);
  await escolher(page, 'Tipo de procedimento', 'Exames');
  await campo(page, 'Valor total do procedimento').fill('900');
  await anexar(page, 'Pedido médico');
  await proximo(page, 'Revise as informações');
  await botao(page, 'Solicitar prévia').click();
  await responder(page, 'Enviar');
  await expect(texto(page, 'Confira o histórico antes de enviar de novo')).toBeInViewport();
});

test('what the contract demands late is pointed out where it is missing', async ({ page }) => {
  const contratos = '**/previas/pacientes*';
  await changeAnswer(page, contratos.slice(3), (pacientes: object[]) =>
    pacientes.map((um) => ({ ...um, seguradoContrato: { orcamentoPreviaObrigatorio: 'true' } })),
  );
  const soltar = await segurar(page, contratos);
  await page.goto(`${RAIZ}/solicitar-previa/outros/solicitar`);
  await escolher(page, 'Tipo de procedimento', 'Exames');
  await campo(page, 'Valor total do procedimento').fill('900');
  await anexar(page, 'Pedido médico');
  // The review is reached while the contract's answer is still held back, so up to here the form
  // can't know that a budget is required.
  await proximo(page, 'Revise as informações');
  const chegaram = page.waitForResponse(contratos);
  soltar();
  // `waitForResponse` can resolve before the body is there, so `finished()` waits for the rest.
  // Only then is the preview sent.
  await (await chegaram).finished();
  await botao(page, 'Solicitar prévia').click();
  await expect(botao(page, 'Anexar Orçamento')).toBeFocused();
  await expect(texto(page, 'Campo obrigatório')).toBeInViewport();
});

test('yearly statements are issued and sent by e-mail, also two in a row', async ({
  page,
  backend,
}) => {
  // Holds the e-mails back, so that the second statement is asked for while the first is still
  // being sent.
  const soltar = await segurar(page, /enviar-email/);
  await page.goto(RAIZ);
  await botao(page, /^Demonstrativo/).click();
  // The year is taken from the browser, whose clock the page goes by, and not from the test's own
  // process.
  const esteAno = await page.evaluate(() => new Date().getFullYear());
  for (const ano of [esteAno - 1, esteAno - 2]) {
    await botao(page, /^Selecione o ano base/).click();
    await page.getByRole('slider', { name: 'Ano' }).pressSequentially(String(ano));
    await responder(page, 'Selecionar');
    await botao(page, 'Gerar demonstrativo').click();
    await responder(page, 'Enviar por e-mail');
  }
  soltar();
  await expect.poll(() => enviados(backend, 'enviar-email')).toHaveLength(2);
});

test("one patient's statement never shows under another's name", async ({ page, backend }) => {
  const caminho = 'GestaoFinanceira/demonstrativo-reembolso';
  // Only the first answer is slow. The patient is changed in the meantime, so the first statement
  // is overtaken by the choice of another name.
  backend.script('GET', caminho, { delay: 3000, times: 1 });
  await page.goto('/produtos/demonstrativo-reembolso');
  await botao(page, /^Selecione o ano/).click();
  await responder(page, 'Selecionar');
  await botao(page, 'Gerar relatório').click();
  await botao(page, /Trocar/).click();
  await janela(page).getByText('Clara').click();
  // The window has to be gone before the next tap, or it could still cover the button.
  await expect(janela(page)).toHaveCount(0);
  await botao(page, 'Gerar relatório').click();
  await expect(texto(page, 'Demonstrativo emitido')).toBeInViewport();
  const pedidos = backend.requests.filter(({ path }) => path === caminho);
  // The last two figures of the card tell the patients apart: 00 for the first report and 30 for
  // Clara's. This shows that the second report was really asked for with her card.
  expect(pedidos.map(({ query }) => query['carteirinha']?.slice(-2))).toEqual(['00', '30']);
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('the back button goes back one step, and asks before it leaves', async ({ page }) => {
    await page.goto(`${RAIZ}/solicitar-previa/outros/solicitar`);
    await escolher(page, 'Tipo de procedimento', 'Exames');
    await campo(page, 'Valor total do procedimento').fill('900');
    await anexar(page, 'Pedido médico');
    await proximo(page, 'Revise as informações');
    // `phone` is looked up in the page, not in the test, because the function runs in the browser.
    await page.evaluate(() => phone.back());
    await expect(campo(page, 'Valor total do procedimento')).toHaveValue('900,00');
    // This is already the first step, so there is no earlier one to go back to, and the app asks
    // before leaving.
    await page.evaluate(() => phone.back());
    await expect(texto(page, 'Sair da página?')).toBeVisible();
  });
});
