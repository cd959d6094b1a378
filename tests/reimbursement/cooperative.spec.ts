/*
 * Drives the reimbursement pages of the `singular` tenant in a browser, against a back end whose
 * answers can be scripted. The log-in runs before each test, and the test then opens the page it
 * needs. Special answers are set up before the step that asks for them, with `backend.script`,
 * `changeAnswer` or, for the section's settings, `configurar`. The steps then act as a member
 * would and check what comes into view. Where the request itself matters, `enviados` gives the
 * bodies that reached the back end.
 */
import type { Page } from '@playwright/test';

import { caminhosReembolso } from '#core/config/caminhos';
import type { Backend } from '../../backend/backend.ts';
import { cooperative } from '../../backend/content/sections/cooperative.ts';
import { day } from '../../backend/dates.ts';
import type { Reembolso } from '../../src/app/reimbursement/shared/reembolso.ts';
import { entrarSemRecarregar, expect, test } from '../app.ts';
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

const RAIZ = '/produtos/reembolsos';

/**
 * A locator is looked up anew at each use, so the same call also finds rows that a filter or a new
 * request has changed.
 */
const linhas = (page: Page) => page.locator('app-registros').getByRole('button');

/**
 * Gives the section for reimbursements these settings. The app keeps the sections of the log-in for a day: set
 * the clock to a later time.
 */
async function configurar(page: Page, backend: Backend, configuracao: object): Promise<void> {
  // The scripted answer stands for the whole list, so the other sections must be passed on as they
  // are. `configuracao` travels as JSON text, and the given object replaces the section's settings
  // instead of being merged with them: `{}` leaves no key set.
  const data = cooperative.map((secao) =>
    secao.nome === 'Reembolso' ? { ...secao, configuracao: JSON.stringify(configuracao) } : secao,
  );
  backend.script('GET', 'cms/secoes', { body: { data } });
  // 25 hours is the kept day plus one hour to spare. The page has to be opened after this, or it
  // could still work with the settings from the log-in.
  await page.clock.setSystemTime(Date.now() + 25 * 3_600_000);
}

test.use({ tenant: 'singular' });
// Whole requests, of several steps each.
test.slow();
test.beforeEach(({ entrar }) => entrar());

// Follows one request through all its steps. Several steps are first left with something wrong, to
// see the error in view, and then corrected, so each part relies on the state that the one before
// it left behind.
test('a surgery is checked step by step, survives a reload and is sent', async ({
  page,
  backend,
}) => {
  await page.goto(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await escolher(page, 'Tipo de procedimento', 'Cirurgia');
  // 500 days back lies outside the 12 months that the form accepts, so the first attempt has to
  // stay on this step. Five days back is well inside them.
  await campo(page, 'Data do procedimento').fill(dia(-500));
  await campo(page, 'Valor total do procedimento').fill('4000');
  await proximo(page);
  await expect(texto(page, 'últimos 12 meses')).toBeInViewport();
  await campo(page, 'Data do procedimento').fill(dia(-5));
  await proximo(page);
  await expect(texto(page, 'acima do usual')).toBeInViewport();
  // The amount is questioned, not refused: going on a second time with the same 4000 opens the
  // next step.
  await proximo(page, 'Dados da equipe médica');

  await proximo(page, 'Dados da equipe médica');
  await escolher(page, 'Função', 'Cirurgião');
  await campo(page, 'Valor').fill('3000');
  await botao(page, 'Adicionar novo membro').click();
  // Only 3000 of the 4000 is shared out so far, and the new member is still empty, so the step
  // must not be left.
  await proximo(page);
  await expect(texto(page, 'A soma deve ser igual')).toBeInViewport();
  // The same labels now reach the second member. 3000 + 1000 = 4000, the total from the first
  // step, so the sum is accepted.
  await escolher(page, 'Função', 'Anestesista');
  await campo(page, 'Valor').fill('1000');
  const guardado = () => rascunhos(page);
  // The stored draft is read before going on, to have something to compare with afterwards.
  const antes = await guardado();
  await proximo(page, 'Documentos necessários');
  // Storing may end later than the step change. Reloading before the draft has changed could bring
  // back one without the whole team.
  await expect.poll(guardado).not.toBe(antes);

  await page.reload();
  await responder(page, 'Sim, quero continuar');
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('4.000,00');
  // The resumed request opens at its first step, not where it was left, and the question about the
  // amount comes up once more.
  await proximo(page);
  await expect(texto(page, 'acima do usual')).toBeInViewport();
  await proximo(page, 'Dados da equipe médica');
  // A change to the medical team alone must be stored, too.
  const retomado = await guardado();
  await botao(page, 'Remover Anestesista').click();
  await responder(page, 'Remover');
  await expect.poll(guardado).not.toBe(retomado);
  // The removal left 3000 of the 4000, so the anaesthetist has to be put back before the sum
  // allows the next step.
  await escolher(page, 'Função', 'Anestesista');
  await campo(page, 'Valor').fill('1000');
  await proximo(page, 'Documentos necessários');

  await anexar(page, 'Recibo/Nota Fiscal');
  await anexar(page, 'Pedido/Relatório Médico', 'pedido.pdf');
  await anexar(page, 'FDA/Protocolo', 'fda.pdf');
  await campo(page, /^Número da FDA/).fill('K123');
  // Attached files are not part of what a draft brings back, and the question on leaving has to
  // say so. Answering "Voltar" stays in the form with the files still attached, which the
  // following steps need.
  await botao(page, 'Sair da solicitação').click();
  await expect(texto(page, 'os documentos terão de ser anexados de novo')).toBeVisible();
  await responder(page, 'Voltar');
  // With `times: 1` the refusal is used up by the first attempt. The second one sends the same
  // files and gets the back end's usual answer, which lets the form go on.
  backend.script('POST', `${caminhosReembolso.reembolsos}/status-anexo`, {
    body: { data: ['Anexe a nota fiscal legível.'] },
    times: 1,
  });
  await proximo(page);
  await expect(texto(page, 'Anexe a nota fiscal legível.')).toBeInViewport();
  await proximo(page, 'Dados do prestador');

  // The registry answers while the member is typing the name.
  const registro = `${caminhosReembolso.prestador}/11222333000181`;
  // The name has 17 characters, so at 150 ms each the typing takes about 2.5 seconds. The answer
  // is held back for 500 ms and therefore arrives in the middle of it. What the member typed must
  // stay, not "Clínica B. V.".
  backend.script('GET', registro, {
    body: { data: [{ nomePrestador: 'Clínica B. V.' }] },
    delay: 500,
  });
  await campo(page, /^CPF\/CNPJ/).fill('11222333000181');
  await campo(page, /^Nome do prestador/).pressSequentially('Clínica Boa Vista', { delay: 150 });
  await expect(campo(page, /^Nome do prestador/)).toHaveValue('Clínica Boa Vista');
  // For this number nothing is typed as the name: it comes from the look-up, and the field is
  // locked so that number and name can't drift apart.
  await campo(page, /^CPF\/CNPJ/).fill('39053344705');
  await expect(campo(page, /^Nome do prestador/)).toHaveValue('Helena Duarte Ramos');
  await expect(campo(page, /^Nome do prestador/)).toBeDisabled();
  await digitarCep(page);
  await botao(page, 'Favoritar prestador').click();
  await expect(texto(page, 'Favorito salvo com sucesso.')).toBeInViewport();
  // Emptying the number must also take away the name that came with it. This also makes sure that
  // the name seen below comes from the favourite and is not left over.
  await campo(page, /^CPF\/CNPJ/).fill('');
  await expect(campo(page, /^Nome do prestador/)).toHaveValue('');
  await botao(page, 'Prestadores favoritos').click();
  await botao(page, /^Helena Duarte Ramos/).click();
  await expect(janela(page)).toHaveCount(0);
  // A provider taken from the favourites is locked in the same way as one found by number.
  await expect(campo(page, /^Nome do prestador/)).toBeDisabled();
  await proximo(page, 'Favorecido bancário');

  await escolher(page, 'Favorecido', /^Antônio/);
  await escolher(page, 'Tipo de pagamento', /conta corrente/);
  // The bank check turns this account down, so the form stays on the step until the account below
  // is typed.
  await digitarConta(page, '0');
  await proximo(page);
  await expect(texto(page, 'O banco não reconhece')).toBeInViewport();
  await campo(page, 'Conta').fill('30918');
  // The member doesn't want to wait for the bank's answer, and goes back.
  const soltar = await segurar(page, /validar-dado-bancario/);
  await proximo(page);
  await botao(page, 'Voltar').click();
  await expect(page.getByRole('heading', { name: 'Dados do prestador', level: 1 })).toBeVisible();
  soltar();
  // If the late answer still moved the form, it would be a step too far and this heading would not
  // be the next one.
  await proximo(page, 'Favorecido bancário');
  await proximo(page, 'Revise as informações');

  // The first tap has to be stopped by the missing declaration. The check of the sent requests
  // below would also show it if this tap had sent one.
  await botao(page, 'Solicitar reembolso').click();
  await expect(texto(page, 'Marque a declaração')).toBeInViewport();
  await page.getByRole('checkbox', { name: /Declaro/ }).check();
  await botao(page, 'Solicitar reembolso').click();
  await expect(texto(page, 'Reembolso solicitado')).toBeInViewport();
  // The array must match in length, so exactly one request may have been sent, while fields not
  // named here are ignored. The team keeps the order in which it was entered, and amounts go out
  // as formatted text. The date is compared by the day it contains, whatever surrounds it.
  expect(enviados(backend, 'saude/reembolsos')).toMatchObject([
    {
      valorProcedimento: '4.000,00',
      membrosEquipe: [
        { codigo: 1, valor: '3.000,00' },
        { codigo: 4, valor: '1.000,00' },
      ],
      numProtocoloFDA: 'K123',
      nomePrestador: 'Helena Duarte Ramos',
      tipoFavorecido: 'TITULAR',
      tipoAtendimento: 1,
      dataProcedimento: expect.stringContaining(day(-5)) as unknown,
    },
  ]);

  await page.locator('ion-footer').getByRole('button', { name: 'Fechar' }).click();
  await expect(linhas(page).first()).toContainText('Cirurgia');
  // Once sent, the request must leave no draft behind: the new form asks nothing about continuing
  // and starts with an empty amount.
  await botao(page, 'Solicitar reembolso').click();
  await escolher(page, 'Tipo de procedimento', 'Exames');
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('');
});

test('a consultation from an earlier one asks for its terms once', async ({ page }) => {
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).first().click();
  await botao(page, 'Novo pedido a partir deste').click();
  // The amount is taken over from the earlier request, while the date is filled in for the new
  // one.
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('450,00');
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await proximo(page);
  await responder(page, 'Aceitar');
  await expect(texto(page, 'Passo 2 de 5')).toBeVisible();
  await botao(page, 'Voltar').click();
  // This time nothing is answered between the tap and the next step. Terms that came up again
  // would keep this heading from showing.
  await proximo(page, 'Documentos necessários');
});

test('a half-filled request is offered before an earlier one is filled in', async ({ page }) => {
  // Not tied to one form: the locator is resolved again after each page load below.
  const valor = campo(page, 'Valor total do procedimento');
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  await escolher(page, 'Tipo de procedimento', 'Cirurgia');
  await valor.fill('987,65');
  // Leaving with a typed amount is what creates the draft that the loop below depends on.
  await botao(page, 'Voltar').click();

  // Each pair is an answer and the amount it must lead to: continuing brings back the typed
  // 987,65, a new request takes 450,00 from the earlier one. The order matters, as the second
  // round needs the draft to have survived the first.
  for (const [resposta, esperado] of [
    ['Sim, quero continuar', '987,65'],
    ['Criar nova solicitação de Reembolso', '450,00'],
  ]) {
    await page.goto(`${RAIZ}/historico`);
    await linhas(page).first().click();
    await botao(page, 'Novo pedido a partir deste').click();
    await expect(texto(page, 'Reembolso em Andamento')).toBeVisible();
    // The form stays hidden until the member has answered: what they typed before would be lost.
    await expect(page.locator('app-procedimento')).toBeHidden();
    await responder(page, resposta);
    await expect(valor).toHaveValue(esperado);
  }

  // A form that was filled in from an earlier request, and not changed, is not kept as a draft.
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  await escolher(page, 'Tipo de procedimento', 'Exames');
  // Neither 987,65 nor 450,00 may turn up here: the old draft was given up, and the copied form
  // was not stored in its place.
  await expect(valor).toHaveValue('');
});

test('a request that the end of the session cut off waits for the next log-in', async ({
  page,
  backend,
  entrar,
}) => {
  // The log-in before each test keeps its result to itself. This one gives the member who has to
  // log in again below.
  const member = await entrar();
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  await escolher(page, 'Tipo de procedimento', 'Exames');
  await campo(page, 'Data do procedimento').fill(dia(-5));
  await campo(page, 'Valor total do procedimento').fill('987,65');
  // Refusing the form's own call is not enough, as the app could renew the session and try again.
  // The token refresh and the single sign-on are refused too, which leaves just the log-in page.
  const refused = { status: 401 };
  backend.script('POST', 'Login/refresh-token', refused);
  backend.script('GET', 'Configuracao/autenticacao-sso', refused);
  backend.script('POST', 'Produto/vestra/saude/reembolsos/validar-procedimento', refused);
  await proximo(page);
  await expect(page).toHaveURL('/login');

  // The refusals have no `times` and would go on applying, so they must be cleared before the
  // member logs in again.
  backend.reset();
  await entrarSemRecarregar(page, member);
  await responder(page, 'Sim, quero continuar');
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('987,65');
});

test('only what is not settled yet can be cancelled', async ({ page }) => {
  const cancelar = botao(page, 'Cancelar solicitação');
  await page.goto(`${RAIZ}/historico`);
  await linhas(page).filter({ hasText: 'Pago' }).first().click();
  // Waiting for the window's content first gives the next check its meaning: a missing button
  // would also be "found missing" while the details are still loading.
  await expect(janela(page)).toContainText('Valor do reembolso');
  await expect(cancelar).toHaveCount(0);
  await responder(page, 'Fechar');
  // Without `first()`, the click requires that exactly one row is in this state.
  await linhas(page).filter({ hasText: 'Em análise' }).click();
  await expect(janela(page)).toContainText('Valor solicitado');
  await cancelar.click();
  await responder(page, 'Sim');
  // The open window has to follow the change by itself, both in the state it shows and in taking
  // away the button.
  await expect(janela(page).getByText('Cancelado')).toBeInViewport();
  await expect(cancelar).toHaveCount(0);
});

test('a request from an earlier one is for the same person, also under a new card', async ({
  page,
  backend,
}) => {
  await configurar(page, backend, {});
  // Answers that name an insured person get another card code, so the code no longer leads to
  // Miguel's present card and the form has to find him another way. Answers without `segurado`
  // pass through unchanged.
  await changeAnswer(page, `${caminhosReembolso.reembolsos}/*`, (resposta: Partial<Reembolso>) =>
    resposta.segurado ? { ...resposta, segurado: { ...resposta.segurado, codigo: '1' } } : resposta,
  );
  await page.goto(`${RAIZ}/historico`);
  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: /Miguel/ }).check();
  await responder(page, 'Aplicar');
  await linhas(page).filter({ hasText: 'Miguel' }).click();
  await botao(page, 'Novo pedido a partir deste').click();
  await expect(campo(page, 'Valor total do procedimento')).toHaveValue('300,00');
  await expect(page.locator('app-paciente-da-cooperativa')).toContainText('Miguel');
});

test("a grown-up dependant's details are not for the holder", async ({ page, backend }) => {
  // It is not known yet whether this key lets the family see an adult's details, or only the adult. Until then,
  // only the adult sees them.
  await configurar(page, backend, { exibirDetalhesReembolsoMaioresDezoito: true });
  await page.goto(`${RAIZ}/historico`);
  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: /Lúcia/ }).check();
  await responder(page, 'Aplicar');
  // The row may be in the list, but opening it must lead to the message instead of the details.
  await linhas(page).filter({ hasText: 'Lúcia' }).click();
  await expect(texto(page, 'só podem ser visualizados pelo paciente')).toBeVisible();
});

test('where the face is asked for, the form opens only after its page', async ({
  page,
  context,
  backend,
}) => {
  await configurar(page, backend, {
    habilitarReconhecimentoFacial: true,
    tituloModalBiometria: 'Confirme que é você',
  });
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  // Going straight to the form's address must not get round the face check: the app leads back to
  // the start page.
  await expect(page).toHaveURL(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await responder(page, 'Continuar');
  // The wait starts before the tap that opens the page, as the event could otherwise pass
  // unnoticed. It is awaited only after that tap.
  const fechada = context.waitForEvent('page');
  await responder(page, 'Abrir');
  // The browser may not have learned the result of the face check when the check's page closes.
  await (await fechada).close();
  await expect(texto(page, 'deixe a página do reconhecimento aberta')).toBeInViewport();
  await responder(page, 'Continuar');

  // The closed page must not block the way: a second attempt starts from the beginning and opens a
  // new page.
  await botao(page, /^Solicitar reembolso/).click();
  await responder(page, 'Continuar');
  const aba = context.waitForEvent('page');
  await responder(page, 'Abrir');
  // The photo is taken in the second page, while the form is expected to open in the first one,
  // which has to learn of the result.
  await (await aba).getByRole('link', { name: 'Tirar foto' }).click();
  await expect(texto(page, 'Passo 1 de 5')).toBeVisible();
});

test('a browser that would never hear of the face sends to the phone', async ({
  page,
  backend,
}) => {
  await configurar(page, backend, { habilitarReconhecimentoFacial: true });
  // The same server under another host name, which the browser treats as a different origin.
  const outroDominio = backend.url.replace('localhost', '127.0.0.1');
  // The browser takes the changed page for one from the internet, which needs this permission to call a back
  // end on the same machine.
  await page.context().grantPermissions(['local-network-access']);
  // Has to be registered before the page is opened. The host goes in right behind `"apiUrl":"`, in
  // front of the value already there, so the app calls its back end at the other origin. The rest
  // of the page is served as it came.
  await page.route(RAIZ, async (rota) => {
    const pagina = await rota.fetch();
    const body = (await pagina.text()).replace('"apiUrl":"', `"apiUrl":"${outroDominio}`);
    await rota.fulfill({ response: pagina, body });
  });
  await page.goto(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await expect(texto(page, 'pelo aplicativo no celular')).toBeVisible();
});

// Declares the same test once for each system. The `describe` keeps `phone` to its own test, so
// the tests outside go on without one.
for (const phone of ['android', 'ios'] as const) {
  test.describe(`on a phone with ${phone}`, () => {
    test.use({ phone });

    test('the form opens as soon as the face is recognised', async ({ page, backend }) => {
      await configurar(page, backend, {
        habilitarReconhecimentoFacial: true,
        tituloModalBiometria: 'Confirme que é você',
      });
      await page.goto(RAIZ);
      await botao(page, /^Solicitar reembolso/).click();
      await responder(page, 'Continuar');
      // Here the check runs in a frame inside the app's view, not in a new browser page. After the
      // photo nothing more is tapped: the form must open and the view must be gone.
      await page
        .frameLocator('#phone-view iframe')
        .getByRole('link', { name: 'Tirar foto' })
        .click();
      await expect(texto(page, 'Passo 1 de 5')).toBeVisible();
      await expect(page.locator('#phone-view')).toHaveCount(0);
    });
  });
}

test("a consultation's preview shows what the back end has against it", async ({
  page,
  backend,
}) => {
  // The objection comes as `msgErro` inside the answer's data and holds for one call, so the
  // second calculation gets the usual result.
  backend.script('POST', 'Produto/vestra/saude/reembolsos/previas/calcular', {
    body: { data: { msgErro: 'Especialidade em carência.' } },
    times: 1,
  });
  await page.goto(RAIZ);
  await botao(page, /^Solicitar prévia/).click();
  await responder(page, 'Prévia de consulta médica');
  await escolher(page, 'Especialidade', 'Cardiologia');
  await campo(page, 'Data prevista da consulta').fill(dia(2));
  await botao(page, 'Calcular prévia').click();
  await expect(texto(page, 'Especialidade em carência.')).toBeInViewport();
  await responder(page, 'Entendi');
  await botao(page, 'Calcular prévia').click();
  await expect(texto(page, /224,00/)).toBeVisible();
  // Both calculations must have reached the back end, the one with the objection included, and
  // both must name the member's plan.
  expect(enviados(backend, 'calcular')).toMatchObject([
    { planoSegurado: 'Vestra Pleno' },
    { planoSegurado: 'Vestra Pleno' },
  ]);
  await responder(page, 'Fechar');
  await expect(page).toHaveURL(RAIZ);
});

test('the table finds a procedure and says what it pays', async ({ page }) => {
  await page.goto(`${RAIZ}/tabela-reembolso`);
  await campo(page, 'Procedimento').fill('hemo');
  await expect(botao(page, /HEMOGRAMA/)).toBeVisible();
  await escolher(page, 'Tipo de Atendimento', 'Ambulatorial');
  await campo(page, 'Quantidade').fill('2');
  await campo(page, 'Data').fill(dia(0));
  // Typing "hemo" lists the procedure but does not choose it, so the first calculation has to be
  // refused. After the tap on the row, the same quantity and date give the amount.
  await botao(page, 'Calcular reembolso').click();
  await expect(texto(page, 'Procedimento não encontrado na tabela')).toBeInViewport();
  await botao(page, /HEMOGRAMA/).click();
  await botao(page, 'Calcular reembolso').click();
  await expect(texto(page, /37,80/)).toBeVisible();
});
