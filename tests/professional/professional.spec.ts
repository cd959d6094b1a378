/*
 * Takes a doctor through the professional area of a cooperative's app: production statements,
 * events, quizzes, raffles and polls. Before each test, the doctor is logged in and the area's
 * home is open, so a test can begin by tapping there or go to an address of its own. The helper
 * tocar taps one name after another, responder answers what the app asks in between, and enviados
 * gives what the back end was sent, so that a test can check the requests as well as the screen.
 * Answers are changed before the step that loads them.
 */
import type { Page } from '@playwright/test';

import type { Evento } from '#core/models/evento';
import { now } from '../../backend/dates.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { botao, enviados, responder, segurar, texto, tocar } from '../steps.ts';

test.use({ tenant: 'singular' });

test.beforeEach(async ({ page, entrar }) => {
  await entrar('médica');
  await page.goto('/orbel/professional');
});

/**
 * Within this function, botao is the label to tap and hides the imported helper of the same name.
 */
async function marcar(page: Page, opcao: string, botao: string): Promise<void> {
  await page.getByRole('radio', { name: opcao }).check();
  await tocar(page, botao);
}

test('a doctor follows the production down to its guides, and filters the preview', async ({
  page,
  backend,
}) => {
  await page.getByRole('button', { name: 'Ocultar valores' }).first().click();
  await expect(page.getByText('R$ ••••••')).toHaveCount(3);
  await tocar(page, 'Ver Tudo');
  await expect(page.locator('.ui-amount')).toHaveText(/17\.975,00/);
  await tocar(page, 'Exames', /Ecocardiograma/);
  // The drill-down goes from the total to a kind of service, then to one procedure, whose twelve
  // guides have to be listed.
  await expect(page.getByText(/GUIA: 78-/)).toHaveCount(12);

  await page.goto('/professional/previa-producao');
  await tocar(page, 'Filtrar', 'Exames', 'Consultas', 'Aplicar');
  // The request leaves some time after the tap, so the check is repeated until the last one fits.
  // Exams are tapped before consultations, yet the codes are expected as 1, 2 and the summary as
  // Consultas, Exames: the order of tapping does not count.
  await expect
    .poll(() => enviados(backend, 'previa-producao').at(-1))
    .toMatchObject({ tipoAtendimento: ['1', '2'] });
  await expect(texto(page, 'Consultas, Exames')).toBeVisible();
});

test('a doctor fills in the form of an event and keeps its voucher', async ({ page }) => {
  await tocar(page, /^Eventos/, 'Encontro dos Cooperados', 'Sim');
  await responder(page, 'Confirmar presença');
  // Avançar is tapped without an answer on purpose. The form has to stay where it is and bring its
  // message into view.
  await tocar(page, 'Preencher formulário', 'Avançar');
  await expect(texto(page, 'Escolha uma opção')).toBeInViewport();
  await marcar(page, 'Sim', 'Avançar');
  await marcar(page, 'Dois', 'Voltar');
  await responder(page, 'Voltar');
  // The second click follows before the test looks at the page again. The doctor must end up on
  // the review, with nothing sent yet.
  await botao(page, 'Avançar').dblclick();
  await expect(texto(page, 'Revise suas respostas')).toBeVisible();
  await tocar(page, 'Enviar');
  await responder(page, 'Sim');
  await expect(texto(page, 'Evento salvo!')).toBeVisible();
  await responder(page, 'OK');

  const recusa = { json: { data: null, hasNotifications: true } };
  // Just the first request for a voucher is refused. The doctor can then go back through the link
  // and get the code with the second.
  await page.route(/solicitar-voucher/, (rota) => rota.fulfill(recusa), { times: 1 });
  await tocar(page, 'Gerar voucher');
  await expect(texto(page, 'Não foi possível gerar o Voucher')).toBeInViewport();
  await responder(page, 'Fechar');
  await tocar(page, 'Clique aqui');
  await responder(page, 'Não');
  await tocar(page, 'Gerar voucher');
  await expect(texto(page, /^EV\d+$/)).toBeVisible();
  // The reload empties the app's memory, so the answer that is checked afterwards must have been
  // stored.
  await page.reload();
  await tocar(page, 'Editar as respostas');
  await expect(page.getByRole('radio', { name: 'Sim' })).toBeChecked();
});

test('an event that was put off says so, and keeps the way to its voucher when it takes no more answers', async ({
  page,
}) => {
  await tocar(page, /^Eventos/);
  await expect(texto(page, 'Encontro dos Cooperados')).toBeVisible();
  // An event without a form keeps its empty value, and one with a form also gets a voucher's user.
  // That is what should leave the link to the voucher in place, though the sign-up is closed.
  await changeAnswer(page, 'Cms/Evento/eventos', (eventos: Evento[]) =>
    eventos.map((evento) => ({
      ...evento,
      periodoEventoCompleto: 'Adiado para março',
      status: { id: 4, descricao: 'Inscrições encerradas' },
      formulario: evento.formulario && { ...evento.formulario, idUsuarioVoucher: 1 },
    })),
  );
  await tocar(page, 'Encontro dos Cooperados');
  await expect(texto(page, 'Adiado para março')).toBeVisible();
  // Counting none is stricter than being hidden: the question must not be in the page at all.
  await expect(page.getByText('Confirmar sua presença?')).toHaveCount(0);
  await tocar(page, 'Clique aqui');
  await expect(page).toHaveURL(/voucher-evento/);
});

// The hour is compared as text, which works because it has two digits. At 07:30 in São Paulo it is
// 23:30 of the day before in Pago Pago; at 08:00 it is already 01:00 of the next day in
// Kiritimati.
test.describe('far away', () => {
  // At any moment, one of these two time zones has another date than São Paulo.
  test.use({ timezoneId: now().slice(11) < '08' ? 'Pacific/Pago_Pago' : 'Pacific/Kiritimati' });

  test('the coming events are shown, whatever day the phone has', async ({ page }) => {
    await tocar(page, /^Eventos/);
    await expect(texto(page, 'Encontro dos Cooperados')).toBeVisible();
  });
});

test('a questionnaire without a voucher is offered, not said to be saved', async ({
  page,
  backend,
}) => {
  await changeAnswer(page, 'Cms/Evento/eventos', (eventos: Evento[]) =>
    eventos.map((evento) => ({ ...evento, habilitarFormularioVoucher: false })),
  );
  await page.goto('/professional/detalhes-evento?eventoId=2');
  await tocar(page, 'Sim');
  await responder(page, 'Confirmar presença');
  await responder(page, 'Não');
  await expect(texto(page, 'Presença confirmada!')).toBeVisible();
  await tocar(page, 'Responder ao questionário', 'Preencher formulário');
  await marcar(page, 'Não', 'Avançar');
  // From here on, confirming is refused because the presence was noted earlier in this test. That
  // refusal must not keep the questionnaire from being saved.
  backend.script('POST', 'Cms/EventoUsuario/confirmar-presenca', {
    body: { data: null, hasNotifications: true, mensagem: 'Sua presença já está confirmada.' },
  });
  await tocar(page, 'Enviar');
  await responder(page, 'Não');
  await expect(texto(page, 'Questionário salvo com sucesso!')).toBeInViewport();
});

test('a statement without anything new is still to be found', async ({ page }) => {
  await changeAnswer(page, 'Profissional/resumo-extrato?*', (resumos: { tipo: number }[]) =>
    resumos.filter(({ tipo }) => tipo > 2),
  );
  // The home was loaded before the answer was changed, so it has to be loaded again to show the
  // shorter list.
  await page.reload();
  await expect(texto(page, 'Cota capital')).toBeVisible();
  await tocar(page, 'Extrato de produção médica');
  await expect(page).toHaveURL(/extrato-producao-medica/);
});

test('answers that were stored before a refused one are changed, not stored again', async ({
  page,
  backend,
}) => {
  await page.goto('/professional/formulario-evento?eventoId=2');
  await tocar(page, 'Preencher formulário');
  await marcar(page, 'Sim', 'Avançar');
  await marcar(page, 'Dois', 'Avançar');
  const filha = 'Cms/EventoUsuario/usuario-resposta-filha';
  // The first sending gets as far as the follow-up answer, which is refused once. By then the main
  // answer is stored and the presence is noted.
  backend.script('POST', filha, { body: { data: null, mensagem: 'Tente de novo.' }, times: 1 });
  await tocar(page, 'Enviar');
  await expect(texto(page, 'Tente de novo.')).toBeInViewport();
  // The doctor is already expected, and the back end refuses to note it again.
  backend.script('POST', 'Cms/EventoUsuario/confirmar-presenca', { status: 409 });
  await tocar(page, 'Enviar');
  await expect(page).toHaveURL(/voucher-evento/);
  // Both lists must have exactly two entries, one for each sending. The main answer goes out first
  // with id 0, as a new one, and then with 501, the id it was stored under; a second 0 would store
  // it twice.
  expect(enviados(backend, 'confirmar-presenca')).toMatchObject([{ sim: true }, { id: 2 }]);
  expect(enviados(backend, 'resposta-pai')).toMatchObject([{ id: 0 }, { id: 501 }]);
});

test('a quiz goes on where it was left, and ends with the score', async ({ page }) => {
  await tocar(page, /^Quiz/, /conhece a sua/, 'Iniciar Quiz');
  await marcar(page, 'Um por cota', 'Confirmar');
  await expect(texto(page, 'A resposta certa é A) Um')).toBeVisible();
  // The quiz is left after the first answer and before the second question. The loop then answers
  // two more, so the three in the result include the one given before leaving; a quiz that began
  // again would not have Sobras to choose at this point.
  await tocar(page, 'Voltar');
  await responder(page, 'Sair');
  await tocar(page, 'Continuar respondendo');
  for (const opcao of ['Sobras', 'conselho fiscal']) {
    await marcar(page, opcao, 'Confirmar');
    await tocar(page, 'Continuar');
  }
  await expect(texto(page, 'Você respondeu 3 perguntas e acertou 2')).toBeVisible();
});

test('a raffle asks for its poll before the sign-up', async ({ page, backend }) => {
  await tocar(page, /^Sorteios/);
  await expect(texto(page, 'Ingressos de cinema')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Mostrar mais' })).toBeHidden();
  await tocar(page, 'Inscrição em congresso', 'PARTICIPAR', 'Responder enquete');
  await marcar(page, 'On-line', 'Continuar');
  await page.getByRole('textbox', { name: 'Sua resposta' }).fill('Arritmias');
  await tocar(page, 'Continuar', 'Concluir');
  // This number has eleven digits, just like the one that is accepted later, so the length alone
  // does not make it valid.
  await page.getByRole('textbox', { name: 'Celular' }).fill('11999999999');
  await tocar(page, 'CADASTRAR');
  await expect(texto(page, 'celular válido')).toBeInViewport();
  await page.getByRole('textbox', { name: 'Celular' }).fill('11987654321');
  // The message has to go as soon as the number is right, without another attempt to send.
  await expect(page.getByText('celular válido')).toHaveCount(0);
  await page.getByRole('textbox', { name: 'E-mail' }).fill('beatriz@exemplo.com.br');
  await tocar(page, 'CADASTRAR');
  await expect(texto(page, 'Cadastro Realizado com Sucesso!')).toBeVisible();
  // One entry shows that the attempt with the bad number was stopped in the app and that the good
  // one was sent once.
  expect(enviados(backend, 'sorteios/2/Inscricoes')).toHaveLength(1);
});

test('what is answered in a poll stays as it is while it is sent', async ({ page }) => {
  const soltar = await segurar(page, /adicionar-resposta-usuario/);
  await page.goto('/professional/enquetes/enquete/1/perguntas');
  await marcar(page, 'Presencial', 'Continuar');
  // The answer is still on its way here, and changing it now would leave the screen different from
  // what was sent. The next question comes after the release.
  await expect(page.getByRole('radio', { name: 'On-line' })).toBeDisabled();
  soltar();
  await expect(page.getByRole('textbox', { name: 'Sua resposta' })).toBeEditable();
});

test('an answer that the back end refuses is not shown as saved', async ({ page }) => {
  const recusa = { json: { data: null, hasNotifications: true, mensagem: 'Prazo encerrado.' } };
  // The pattern covers both the presence and the quiz, and it stays in force for the whole test.
  await page.route(/confirmar-presenca|quiz\/respostas/, (rota) => rota.fulfill(recusa));
  await tocar(page, /^Eventos/, 'Simpósio de Cardiologia', 'Talvez');
  await expect(texto(page, 'Prazo encerrado.')).toBeInViewport();
  // The button must not stay pressed, since that would show the refused answer as the doctor's
  // choice.
  await expect(page.getByRole('button', { name: 'Talvez', pressed: false })).toBeVisible();

  await page.goto('/professional/quiz-perguntas/cooperativismo');
  await marcar(page, 'Um por cota', 'Confirmar');
  await expect(texto(page, 'Prazo encerrado.')).toBeInViewport();
  // The button to confirm is still there, so the quiz has neither moved on nor taken the answer as
  // given.
  await expect(page.getByRole('button', { name: 'Confirmar' })).toBeVisible();
});

test('the preview takes a period only with both its ends', async ({ page }) => {
  await tocar(page, /^Prévia da produção/, 'Filtrar', /^Início do período/);
  // The pattern accepts either label for the button that closes the choice of a date.
  await responder(page, /Confirmar|Selecionar/);
  await tocar(page, 'Aplicar');
  // With just the start filled in, nothing may be filtered yet. Once the end is there too, the
  // same button leads to a single guide.
  await expect(texto(page, 'Preencha o Período Inicial e Final')).toBeInViewport();
  await tocar(page, /^Final do período/);
  await responder(page, /Confirmar|Selecionar/);
  await tocar(page, 'Aplicar');
  await expect(page.locator('guia-card')).toHaveCount(1);
});

test('a statement that was not out yet is there once it is', async ({ page, backend }) => {
  const body = { data: { relatorioSintetico: null } };
  // The answer succeeds but has no report in it, which the page must tell from an error. It is
  // given once, so the reload finds the statement.
  backend.script('GET', 'Profissional/producao-medica/:periodo', { body, times: 1 });
  await page.goto('/professional/extrato-producao-medica');
  await expect(texto(page, 'Extrato não encontrado')).toBeVisible();
  await page.reload();
  await expect(page.locator('.ui-amount')).toHaveText(/17\.975,00/);
});

test('a statement that failed to load is asked for again, and comes as a PDF', async ({ page }) => {
  await page.route(/api\/Profissional\/extrato-irpf/, (rota) => rota.fulfill({ status: 500 }), {
    times: 1,
  });
  await page.goto('/professional/extrato-irpf');
  await tocar(page, 'Tentar novamente', /Selecione um período/);
  await tocar(page, /^\d{4}$/, 'Gerar extrato');
  // The wait for the download is set up before the tap that starts it, or a quick file could be
  // missed.
  const arquivo = page.waitForEvent('download');
  await responder(page, 'Baixar PDF');
  expect((await arquivo).suggestedFilename()).toMatch(/\.pdf$/);
});

test.describe('where a browser opens tabs also after an answer', () => {
  test.use({ strict: false });

  test('the page is free again after a statement that opened beside it', async ({
    page,
    backend,
  }) => {
    // This browser would download the PDF; most show it in a tab.
    await page.addInitScript(() =>
      Object.defineProperty(Navigator.prototype, 'pdfViewerEnabled', { get: () => true }),
    );
    // Long enough for the general loading sign to appear.
    backend.script('GET', 'Profissional/demonstrativo-ise/:month', { delay: 500 });
    await page.goto('/professional/demonstrativo-ise');
    await tocar(page, /^Selecione a competência/, /^\d\d\/\d{4}$/);
    const aba = page.waitForEvent('popup');
    await tocar(page, 'Gerar demonstrativo');
    // The new tab takes the place of a download here. Only after it has opened does it make sense
    // to look for a loading sign left behind on the first page.
    await aba;
    await expect(page.getByRole('dialog', { name: 'Carregando' })).toHaveCount(0);
  });
});

// The request itself succeeds, so the missing questions are the only sign of trouble. Treating
// null as an empty list would make the poll look finished.
test('nobody is thanked for a poll that came without its questions', async ({ page }) => {
  await changeAnswer(page, 'Cms/enquetes/obter-enquete/1', (enquete: object) => ({
    ...enquete,
    perguntas: null,
  }));
  await page.goto('/professional/enquetes/enquete/1/perguntas');
  await expect(page.getByRole('button', { name: 'Tentar novamente' })).toBeVisible();
});

// Each key completes the title of a test, and its value is laid over every quiz in the list. In
// the second case the quiz claims to be answered but brings no answers to count.
for (const [falta, odd] of Object.entries({
  questions: { perguntas: null },
  answers: { respondido: true, respostasUsuario: null },
})) {
  test(`no score is told of a quiz that came without its ${falta}`, async ({ page }) => {
    await changeAnswer(page, 'Cms/quiz/lista', (quizzes: object[]) =>
      quizzes.map((quiz) => ({ ...quiz, ...odd })),
    );
    await page.goto('/professional/quiz-resultado/cooperativismo');
    await expect(page.getByRole('button', { name: 'Tentar novamente' })).toBeVisible();
    // The changed answer has to be removed before the retry, so that the second request gets the
    // quiz as the back end has it. The page then shows its Ops! heading instead of a score.
    await page.unrouteAll();
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await expect(page.getByRole('heading', { name: 'Ops!' })).toBeVisible();
  });
}
