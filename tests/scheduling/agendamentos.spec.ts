/*
 * Books, moves, confirms and cancels appointments against a scripted back end. Every test starts
 * signed in on the list of bookings, and many return there, because the row of a booking shows
 * what has become of it. `tocar` taps the given labels one after another, so a single call can
 * lead through several pages. Answers are scripted or held back before the tap that needs them,
 * and `enviados` shows what has reached the back end.
 */
import type { Page } from '@playwright/test';

import { members } from '../../backend/members.ts';
import type { Agendamento } from '../../src/app/scheduling/agendamento.ts';
import { expect, test } from '../app.ts';
import { card, search } from '../guides/insurer/steps.ts';
import {
  botao,
  campo,
  diaLivre,
  enviados,
  escolher,
  responder,
  segurar,
  texto,
  tocar,
} from '../steps.ts';

const API = 'Produto/dezeviz/saude/agendamentos';
/**
 * Anchored at both ends, so that it fits only a label that is nothing but a time, such as 09:50.
 * The list writes times differently, as 09h50.
 */
const HORA = /^\d\d:\d\d$/;

test.beforeEach(async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/saude-seguradora-agendamentos');
});

const titulo = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
/**
 * Matches any text in the row, not just a specialty: some tests look for the name of a provider.
 */
const linha = (page: Page, especialidade: string) =>
  page.locator('app-linha-agendamento', { hasText: especialidade });

/**
 * The box has to be ticked first. Without it 'Confirmar' shows 'Campo Obrigatório.' and the window
 * stays open.
 */
async function confirmarAlertas(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'Declaro que li os alertas acima' }).check();
  await responder(page, 'Confirmar');
}

/**
 * Ends with the alerts and doesn't wait for the outcome, because some callers expect a failure. An
 * answer to the booking has to be scripted before this is called.
 */
async function reagendarCardiologia(page: Page): Promise<void> {
  await tocar(page, 'Cardiologia', 'Reagendar', HORA, 'Confirmar Agendamento');
  await expect(texto(page, 'No lugar de')).toBeVisible();
  await tocar(page, 'Confirmar');
  await confirmarAlertas(page);
}

test('books a consultation in person, once its alerts have been read', async ({
  page,
  backend,
}) => {
  await tocar(page, 'Agendar atendimento');
  await expect(titulo(page, 'Para quem é este agendamento?')).toBeVisible();
  // Look only on this page: the page below shows her name, too.
  await botao(page.locator('tipo-agendamento'), /Marina Souza/).click();
  await tocar(page, /Clara Lima Souza/, 'Consulta presencial', 'Local de atendimento');
  await expect(page).toHaveURL(/selecionar-endereco-gps/);
  await page.getByRole('searchbox').fill('Rua Augusta');
  await tocar(page, /Rua Augusta.*1500/);
  await escolher(page, 'Tipo de profissional', 'Médico');
  await escolher(page, 'Especialidade', 'Endocrinologia');
  // The last tap comes without a chosen time, so it must only bring the hint into view. The next
  // call of `tocar` therefore begins with a time.
  await tocar(page, 'Buscar', 'Ver horários', 'Confirmar Agendamento');
  await expect(texto(page, 'Para Clara Lima Souza')).toBeVisible();
  await expect(texto(page, 'Selecione um horário para continuar.')).toBeInViewport();
  await tocar(page, HORA, 'Confirmar Agendamento', 'Confirmar');

  // Looks inside the window, because the page below has a 'Confirmar' of its own, which was tapped
  // just before.
  await page.locator('ion-modal').getByRole('button', { name: 'Confirmar' }).click();
  await expect(texto(page, 'Campo Obrigatório.')).toBeVisible();
  // As long as the alerts are not declared as read, no booking may have been sent.
  expect(enviados(backend, API)).toEqual([]);
  await confirmarAlertas(page);

  await expect(texto(page, 'Agendamento realizado')).toBeFocused();
  await tocar(page, 'Fechar');
  await expect(linha(page, 'Endocrinologia')).toContainText('Agendado');
  expect(enviados(backend, API)).toMatchObject([
    {
      confirmaAlertaPreMarcacao: true,
      retornarIndisponiveis: 0,
      criterios: { nomeProfissional: 'Helena Carvalho Dias' },
    },
  ]);
});

test('a booking that is moved gives way to the new one', async ({ page, backend }) => {
  // Goes back too early: the answer is there, the page does not know of it yet. The loading sign only appears
  // while an answer takes its time.
  backend.script('POST', API, { delay: 2000 });
  // The listener goes into the page before the booking begins, and `once` makes it go back a
  // single time. A step back from the test itself could come too late for this moment.
  await page.evaluate(() => {
    document.addEventListener('ionLoadingWillDismiss', () => history.back(), { once: true });
  });
  await reagendarCardiologia(page);
  await expect(texto(page, 'Agendamento realizado')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Fechar' })).toBeEnabled();
  // Going back must not lead to the agenda, where the same time could be booked again.
  await page.goBack();
  // Only the old time has to be gone: the new booking has the same specialty and may stand in the
  // list.
  await expect(linha(page, 'Cardiologia')).not.toContainText('09h50');
  await page.getByText('Histórico', { exact: true }).click();
  await expect(linha(page, 'Cardiologia')).toContainText('Cancelado');
});

// Each entry has the end of the test's title, the answer to the new booking and the text that the
// member must see. A move takes two calls, first the new booking and then `desmarcacao` for the
// old one, so the second must not go out when the first has failed. After a 502 the booking may
// exist all the same, which is why the member is told to look.
for (const [caso, resposta, aviso] of [
  [
    'refused',
    { body: { data: null, hasNotifications: true, mensagem: 'Horário ocupado.' } },
    'Horário ocupado.',
  ],
  ['been taken', { status: 409, body: { mensagem: 'Horário tomado.' } }, 'Horário tomado.'],
  ['lost its answer', { status: 502 }, 'Confira seus agendamentos'],
  ['failed', { status: 500 }, 'Ocorreu um erro!'],
] as const) {
  test(`the old booking stays when its replacement has ${caso}`, async ({ page, backend }) => {
    backend.script('POST', API, resposta);
    await reagendarCardiologia(page);
    // The message shows that the app has dealt with the failure. Without this wait the list of
    // cancellations could be empty merely because it is too early.
    await expect(texto(page, aviso)).toBeVisible();
    expect(enviados(backend, 'desmarcacao')).toEqual([]);
  });
}

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('confirms attendance, and cancels only what the back end cancels', async ({
    page,
    backend,
  }) => {
    await tocar(page, 'Dermatologia', 'Confirmar presença');
    await expect(texto(page, 'Beneficiário')).toBeVisible();
    // Watches from within the page, so that the step back follows as soon as `app-enviado`
    // appears. A call from the test would arrive later and could miss the moment.
    await page.evaluate(() => {
      const aoConfirmar = new MutationObserver(() => {
        if (!document.querySelector('app-enviado')) return;
        // Stops before going back, because further changes to the page would otherwise trigger
        // another step back.
        aoConfirmar.disconnect();
        phone.back();
      });
      aoConfirmar.observe(document.body, { childList: true, subtree: true });
    });
    await tocar(page, 'Confirmar presença');
    await expect(texto(page, 'Presença confirmada')).toBeVisible();
    // Going back must not lead to the details, where the member could confirm again. While the app is still
    // closing them, a step back has no effect: go back once more.
    await expect(async () => {
      await page.waitForTimeout(500);
      // Each new attempt first looks whether the confirmation is still there. Going back
      // regardless could lead out of the list that the test wants to reach.
      if (await texto(page, 'Presença confirmada').isVisible())
        await page.evaluate('history.back()');
      // The short timeout ends a failed attempt early, so that `toPass` can start over with
      // another step back.
      await expect(linha(page, 'Dermatologia')).toContainText('Confirmado', { timeout: 3000 });
    }).toPass();

    // If the details are in view when the answer arrives, they must not ask for a confirmation again either.
    await tocar(page, 'Cardiologia', 'Confirmar presença');
    await expect(texto(page, 'Beneficiário')).toBeVisible();
    // With the answer held back the member can leave the page, and the details are in view when it
    // finally arrives.
    const soltar = await segurar(page, '**/confirmacao-presenca');
    await tocar(page, 'Confirmar presença');
    await page.goBack();
    await responder(page, 'Sair');
    // The button is back at first, since nothing has been confirmed yet. It has to go as soon as
    // the answer is let through.
    await expect(botao(page, 'Confirmar presença')).toBeVisible();
    soltar();
    await expect(botao(page, 'Confirmar presença')).toBeHidden();
    await page.goBack();

    const body = { data: null, hasNotifications: true, mensagem: 'Fora do prazo.' };
    // The first cancellation is refused once, and the booking must stay. The second try then gets
    // the usual answer.
    backend.script('PUT', `${API}/desmarcacao`, { body, times: 1 });
    await tocar(page, 'Dermatologia', 'Cancelar agendamento');
    await responder(page, 'Continuar');
    await expect(texto(page, 'Fora do prazo.')).toBeVisible();
    await responder(page, 'Fechar');
    // The details are still open after the refusal, so the row isn't tapped again.
    await tocar(page, 'Cancelar agendamento');
    await responder(page, 'Continuar');
    await expect(texto(page, 'Sua consulta foi cancelada.')).toBeVisible();
    await expect(linha(page, 'Cardiologia')).toBeVisible();
    await expect(linha(page, 'Dermatologia')).toHaveCount(0);
  });
});

test('cancels the booking whose options were opened, while others go from the list', async ({
  page,
  backend,
}) => {
  // The first booking is tonight at 23h30. Shortly before midnight it could no longer be cancelled.
  await page.clock.setFixedTime(Date.now() - 3_600_000);
  // The page is loaded anew under the changed clock, which is one hour behind. At 23h40, for
  // instance, it goes by 22h40, when the booking at 23h30 still lies ahead.
  await page.reload();
  // Returns once the row says that it is being cancelled, so the calls are known to be under way
  // when the test goes on.
  const cancelar = async (especialidade: string) => {
    await tocar(page, `Opções de ${especialidade}`, 'Cancelar agendamento');
    await responder(page, 'Confirmar');
    await expect(linha(page, especialidade)).toContainText('Cancelando agendamento…');
  };
  const soltar = await segurar(page, '**/desmarcacao');
  await cancelar('Clínica Médica');
  // These options are open while the first booking leaves the list and the other rows move up. The
  // next tap must still cancel Cardiologia, and not the booking that has taken its place.
  await tocar(page, 'Opções de Cardiologia');
  soltar();
  await expect(linha(page, 'Clínica Médica')).toHaveCount(0);
  // Holds calls back anew, so that the next two cancellations are under way together.
  const soltarAsDuas = await segurar(page, '**/desmarcacao');
  await tocar(page, 'Cancelar agendamento');
  await responder(page, 'Confirmar');
  await cancelar('Dermatologia');
  await expect(linha(page, 'Cardiologia')).toContainText('Cancelando agendamento…');

  // Somebody else has cancelled one of them in the meantime.
  const body = { data: null, hasNotifications: true, mensagem: 'Já cancelado.' };
  // One of the two held cancellations is refused, the other goes through. The list that is then
  // loaded is empty, so both rows have to disappear, the refused one included.
  backend.script('PUT', `${API}/desmarcacao`, { body, times: 1 });
  backend.script('GET', API, { body: { data: [] } });
  soltarAsDuas();
  await expect(texto(page, 'Já cancelado.')).toBeVisible();
  // The message can be there more than once, and `toBeVisible` would fail on several matches. So
  // this only asks that there is at least one.
  await expect(page.getByText('Sua consulta foi cancelada.')).not.toHaveCount(0);
  await expect(page.locator('app-linha-agendamento')).toHaveCount(0);
  const canceladas = enviados(backend, 'desmarcacao') as Agendamento[];
  // Sorted, because two cancellations that are let go together may arrive in either order.
  expect(canceladas.map(({ especialidade }) => especialidade?.desEspecialidade).sort()).toEqual([
    'Cardiologia',
    'Clínica Médica',
    'Dermatologia',
  ]);
});

test('nothing can be booked while both waiting periods run', async ({ page, backend }) => {
  const data = {
    dataCarenciaConsultaExameBasico: '2099-01-10',
    dataCarenciaTerapiaExamesEspeciais: '2099-06-10',
  };
  backend.script('GET', `${API}/beneficiario/:card/:cpf`, { body: { data } });
  // The list was already loaded with the usual answer before this test began, so it has to ask
  // again.
  await page.reload();
  // Of the two dates, the earlier one is announced: 2099-01-10 is shown as 10/01/2099.
  await expect(texto(page, 'a partir de 10/01/2099')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Agendar atendimento' })).toBeDisabled();
});

test('of two plans, the chosen one counts: its waiting periods, and after a reload, too', async ({
  page,
  entrar,
}) => {
  await entrar('dois planos de cada');
  // The new sign-in needs the list to be opened again, since the page from `beforeEach` belongs to
  // the other member.
  await page.goto('/produtos/saude-seguradora-agendamentos');
  await expect(texto(page, 'Seu plano ainda tem carências')).toBeVisible();
  await botao(page, /Trocar/).click();
  await botao(page, /João.*Nacional Apartamento/).click();
  await expect(texto(page, 'Seu plano ainda tem carências')).toBeHidden();

  // The chosen plan is also kept if the member has been on the next page in between.
  await tocar(page, 'Agendar atendimento');
  await expect(titulo(page, 'Para quem é este agendamento?')).toBeVisible();
  await tocar(page, 'Voltar');
  await expect(botao(page, 'Agendar atendimento')).toBeVisible();
  await page.reload();
  await expect(botao(page, /João.*Nacional Apartamento/)).toBeVisible();

  await tocar(page, 'Agendar atendimento', 'Consulta Telemedicina');
  await expect(page).toHaveURL(/buscar/);
  // A reload clears what the page holds in memory, so the chosen plan must also survive on this
  // later page.
  await page.reload();
  await expect(botao(page, /João.*Nacional Apartamento/)).toBeVisible();
});

test('books a collection at home, with the medical order', async ({ page, backend }) => {
  await tocar(page, 'Agendar atendimento', 'Coleta de exames domiciliar');
  await page.locator('custom-input', { hasText: 'CEP' }).getByRole('button').first().click();
  await page.locator('gmsv2-input-busca input').fill('01304-001');
  await tocar(page, /Rua Augusta/);
  await page.getByRole('textbox', { name: 'Número' }).fill('1500');
  await tocar(page, 'Próximo');
  // Each part of the form gives the focus to its title when it appears. Waiting for that also
  // keeps the next tap from coming before the part is there.
  await expect(titulo(page, 'Selecione um horário para o atendimento')).toBeFocused();
  await diaLivre(page).click();
  await expect(titulo(page, /^Selecione um horário$/)).toBeFocused();
  await tocar(page, HORA, 'Próximo');
  await expect(titulo(page, /anexe o pedido médico/)).toBeFocused();
  await tocar(page, 'Próximo');
  await expect(texto(page, 'Anexe o pedido médico para continuar.')).toBeVisible();
  await page.locator('input[type=file]').setInputFiles({
    name: 'pedido.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await expect(page.getByRole('button', { name: /^pedido\.pdf/ })).toBeVisible();
  await expect(texto(page, 'Anexe o pedido médico para continuar.')).toBeHidden();
  // The file has two megabytes, but the clinic accepts only one: the app makes it smaller.
  const verso = { name: 'verso.bmp', mimeType: 'image/bmp', buffer: bmp(800) };
  await page.locator('input[type=file]').setInputFiles(verso);
  // The new ending and the size in KB show that the picture was converted and made smaller:
  // verso.bmp is listed as verso.jpg.
  await expect(page.getByRole('button', { name: /^verso\.jpg \d+ KB/ })).toBeVisible();
  await page.goBack();
  await responder(page, 'Voltar');
  // After the step back no file is attached again. The two entries in `fotos` below show that both
  // were kept.
  await tocar(page, 'Próximo', 'Confirmar');

  await expect(texto(page, 'Seu pré-agendamento foi realizado com sucesso')).toBeInViewport();
  await expect(linha(page, 'Coleta domiciliar')).toContainText('Aguardando liberação');
  // The CEP goes out without its hyphen: 01304-001 is sent as '01304001'.
  expect(enviados(backend, API)).toMatchObject([
    {
      cepClienteMarcacao: '01304001',
      fotos: [expect.any(String), expect.any(String)],
      dadosColetaExames: { enderecoColeta: { endereco: 'Rua Augusta', numero: '1500' } },
    },
  ]);
});

test('books for a dependant with a provider of the guide, after a failure', async ({
  page,
  backend,
}) => {
  await search(page, 'Consultórios e clínicas', 'Cardiologia');
  await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
  await tocar(page, /Davi/);
  await page.getByRole('radio', { name: 'Presencial' }).check();
  // Nine tenths of the calendar have to be in view without the test scrolling to it.
  await expect(page.getByRole('grid')).toBeInViewport({ ratio: 0.9 });
  await diaLivre(page).click();
  await tocar(page, 'Próximo', HORA, 'Próximo');

  // If the check for alerts fails, the booking must not go on: there may be alerts that the member has not
  // read.
  const body = { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' };
  // A refusal inside a normal answer is shown with the code [PA 500], while a real 503 appears as
  // [PA 503]. Each script holds for one call, so the third try gets through to the alerts.
  backend.script('POST', `${API}/validacoes`, { body, times: 1 });
  await tocar(page, 'Confirmar agendamento');
  await expect(texto(page, /Tente mais tarde\..*\[PA 500\]/)).toBeInViewport();
  backend.script('POST', `${API}/validacoes`, { status: 503, times: 1 });
  await tocar(page, 'Tentar novamente');
  await expect(texto(page, '[PA 503]')).toBeVisible();
  await tocar(page, 'Tentar novamente');
  await confirmarAlertas(page);
  await expect(texto(page, 'Agendamento realizado')).toBeFocused();
  await tocar(page, 'Ir para Agenda');
  await expect(linha(page, 'Ricardo Menezes')).toContainText('Agendado');
  // After the reload the row has to come from the back end, and not from what the page remembered.
  await page.reload();
  await expect(linha(page, 'Ricardo Menezes')).toContainText('Agendado');

  // The card is taken from the back end's own data, to show that the booking is for Davi and not
  // for the member who has signed in.
  const davi = members('dezeviz')[0].contracts[0].cards.find(({ person }) =>
    person.nome.startsWith('Davi'),
  );
  // Exactly one booking is expected. The failed checks went to `validacoes` and are not among
  // these.
  expect(enviados(backend, API)).toMatchObject([
    { carteira: davi?.numero, codigoEspecialidade: '301' },
  ]);
});

test('leads from a newborn without a CPF to the record that takes it', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar('recém-nascida');
  backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
  await page.goto('/produtos/saude-seguradora-agendamentos/tipo-agendamento');
  await tocar(page, /Juliana/, /Helena/, 'Consulta presencial', 'Abrir dados cadastrais');
  await expect(texto(page, /Helena/)).toBeVisible();
  await tocar(page, 'Dados pessoais');
  await expect(campo(page, 'CPF')).toBeEditable();
  await tocar(page, 'Voltar');
  // The CPF was left empty, so coming back must show the same notice again.
  await expect(texto(page, 'CPF não cadastrado')).toBeVisible();
});

/** An uncompressed picture, `lado` pixels wide and high. */
function bmp(lado: number): Buffer {
  // `alloc` fills the header with zeros, so the loop only writes the fields that need another
  // value.
  const cabecalho = Buffer.alloc(54);
  cabecalho.write('BM');
  for (const [lugar, valor] of [
    [10, 54],
    [14, 40],
    [18, lado],
    [22, lado],
    [26, 1 + (24 << 16)],
  ]) {
    // Writes four bytes each time, so the last entry fills two fields of two bytes at once: 1 at
    // position 26 and 24, the bits of a pixel, at position 28.
    cabecalho.writeUInt32LE(valor, lugar);
  }
  // A row of a bitmap must take a multiple of four bytes, and none are added here. So `lado` has
  // to be a multiple of four: 800 gives rows of 2400 bytes.
  return Buffer.concat([cabecalho, Buffer.alloc(lado * lado * 3, 'papel')]);
}
