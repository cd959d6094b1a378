/*
 * Exercises the cooperative's list of guides and what can be reached from it: filters, refusals,
 * protocols, missing documents and a new request. A hook logs in before each test, which then
 * opens the address it needs. Answers are scripted before the step that asks for them, and the
 * requests that the back end recorded show afterwards what was really sent. On the phone, the
 * camera's behaviour is set in the page before a photo is asked for.
 */
import { expect, test } from '../app.ts';
import { anexar, enviados, escolher, preencher, tocar } from '../steps.ts';
import { openInApp } from '../walk/in-page.ts';

const lista = '/produtos/autorizacoes/saudeSingular';

test.use({ tenant: 'singular' });
// Returns the promise of the log-in, so that Playwright waits for it before the test begins.
test.beforeEach(({ entrar }) => entrar());

test('guides are filtered, and a refused one tells why', async ({ page }) => {
  await page.goto(lista);
  // A locator is looked up anew at each use, so the same `guias` counts 12 cards before the filter
  // and 1 after it.
  const guias = page.locator('atendimento-card');
  await expect(guias).toHaveCount(12);
  await page.getByRole('button', { name: 'Filtrar' }).click();
  await page.getByRole('button', { name: 'Negado' }).click();
  await page.getByRole('button', { name: 'Aplicar' }).click();
  await expect(guias).toHaveCount(1);

  // Playwright clicks only if a single element matches, so this relies on the filter having left
  // one guide.
  await page.getByRole('button', { name: 'Internação' }).click();
  await page.getByRole('button', { name: 'Ver todos os procedimentos' }).click();
  await expect(page.getByRole('heading', { name: 'Cirurgia refrativa' })).toBeVisible();
  await page.getByRole('button', { name: 'Fechar' }).click();
  await page.getByRole('button', { name: 'Parecer da auditoria' }).click();
  await expect(page.getByText('não atendem aos critérios')).toBeVisible();
  // If no new tab can be opened, the browser downloads the PDF.
  await page.evaluate(() => (window.open = () => null));
  // Left without `await` on purpose: the wait has to be in place before the click, or the download
  // could start with nobody listening.
  const baixado = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Baixar PDF' }).click();
  expect((await baixado).suggestedFilename()).toMatch(/^Detalhes Autoriza/);
});

test('an approved guide leads to the search for who serves it, also while it names no procedures', async ({
  page,
  backend,
}) => {
  const procedimentos = 'Produto/vestra/autorizacoes/procedimento/:guia';
  // `:guia` stands for whichever guide is asked about. Without `times`, the empty answer holds for
  // the whole test.
  backend.script('GET', procedimentos, { body: { data: null } });
  await page.goto(lista);
  await tocar(page, /Guia 345670098/, 'Onde realizar', 'Me leve até lá');
  await expect(page).toHaveURL(/guiaMedico/);
});

test('what tells that a protocol was copied leaves the button of its window free', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['clipboard-write']);
  await page.goto(lista);
  await tocar(page, /Guia 345670099/, /^Protocolo/);
  await expect(page.locator('ion-toast').getByText('Protocolo copiado')).toBeVisible();
  // A click waits as long as something covers the button. The limit of 3 seconds makes the test
  // fail if the toast lies over it, instead of letting the click wait until the toast has gone.
  await page.getByRole('button', { name: 'Anexar documentos' }).click({ timeout: 3000 });
  await expect(page).toHaveURL(/autorizacoes-documento/);
});

test('states that could not be loaded come with another try', async ({ page, backend }) => {
  backend.script('GET', 'Cms/autorizacao/situacoes', { status: 500, times: 1 });
  await page.goto(lista);
  const guia = page.locator('atendimento-card').first();
  // Only the states are missing: the cards themselves must still be listed, with this text in
  // place of the state.
  await expect(guia).toContainText('Situação não carregada');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(guia).toContainText('Em análise');
  await expect(page.getByText('Não foi possível')).toBeHidden();
});

test('a filter is asked about before it is lost, and hides no guide that a protocol leads to', async ({
  page,
}) => {
  await page.goto('/produtos/autorizacoes-filtro/saudeSingular');
  await page.getByRole('button', { name: 'Cancelado' }).click();
  await page.getByRole('button', { name: 'Voltar' }).click();
  // Looked for inside the question, since the filter page has an 'Aplicar' of its own. Choosing it
  // applies the filter that was about to be lost.
  await page.locator('ion-modal').getByRole('button', { name: 'Aplicar' }).click();
  // A list of patterns also fixes the number of cards: one pattern, so exactly one card.
  await expect(page.locator('atendimento-card')).toHaveText([/Consulta/]);

  // Leaves the list and returns from within the running app, because `page.goto` would load the
  // app afresh. The filter for 'Cancelado' may then still be set, and the guide named in the
  // address has to show regardless.
  for (const address of ['/orbel/home', `${lista}?numeroGuia=345670098`])
    await page.evaluate(openInApp, { address, records: {} });
  await expect(page.locator('atendimento-card')).toHaveText([/345670098/]);
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('pending documents are photographed, sent, and found among the attachments', async ({
    page,
    backend,
  }) => {
    await page.goto(lista);
    await page.getByRole('button', { name: 'Exames' }).first().click();
    await page.getByRole('button', { name: 'Anexar documentos' }).click();
    // `as const` keeps 'refusal' and 'failure' as exact values instead of plain strings. Each
    // round makes the camera or the gallery fail in its own way, and each must be told with its
    // own message.
    for (const [camera, from, told] of [
      ['refusal', 'Câmera', 'A câmera não abriu'],
      ['failure', 'Galeria', 'Não foi possível usar essa foto'],
    ] as const) {
      // The inner `camera` is the argument handed to the browser; the loop's variable cannot be
      // seen from there.
      await page.evaluate((camera) => phone.answer({ camera }), camera);
      await page.getByRole('button', { name: 'Anexar arquivos' }).first().click();
      await page.getByRole('button', { name: from }).click();
      await expect(page.getByText(told)).toBeVisible();
    }
    // Stays in force for both photos below, one from the camera and one from the gallery.
    await page.evaluate(() => phone.answer({ camera: 'success' }));
    for (const [name, from] of [
      ['Pedido médico', 'Câmera'],
      ['Laudo do exame anterior', 'Galeria'],
    ]) {
      const documento = page.getByRole('region', { name });
      await documento.getByRole('button', { name: 'Anexar arquivos' }).click();
      await page.getByRole('button', { name: from }).click();
      await expect(documento).toContainText('Anexado');
    }
    // With photos attached, the phone's back button asks first. 'Voltar' stays on the page, so the
    // documents can still be sent.
    await page.evaluate(() => phone.back());
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    await page.getByRole('button', { name: 'Enviar documentos' }).click();
    // `exact`, because the name of a photo may happen to contain these letters.
    const ok = page.getByRole('button', { name: 'OK', exact: true });
    // Eleven digits, as many as the number accepted below, so counting digits is not enough to
    // refuse it.
    await preencher(page, { 'Nº Celular': '11999999999' });
    await ok.click();
    await expect(page.getByText('Número de celular inválido')).toBeInViewport();
    await preencher(page, { 'Nº Celular': '11987654321' });
    const caminho = 'Produto/vestra/autorizacoes/enviar-documentos-pendentes';
    // The delay holds the first attempt open for a second, long enough to press the phone's back
    // button while it is being sent.
    backend.script('POST', caminho, { status: 422, delay: 1000, times: 1 });
    await ok.click();
    await page.evaluate(() => phone.back());
    await expect(ok).toBeHidden();
    // The click waits until the button is there again, and starts the second attempt.
    await ok.click();
    await expect(page.getByText('é de 5 dias úteis.')).toBeVisible();
    // Skips the first request, which was answered with 422, and looks at the second.
    const [, enviado] = enviados(backend, caminho);
    // Expects two documents in order, with one photo each: `[{ anexos: [{ documentoCodigo: 0 }] },
    // { anexos: [{ documentoCodigo: 1 }] }]`. Further fields are ignored, further entries are not.
    expect(enviado).toMatchObject(
      [0, 1].map((documentoCodigo) => ({ anexos: [{ documentoCodigo }] })),
    );

    await page.getByRole('button', { name: 'Concluir' }).click();
    await expect(page.locator('atendimento-card').first()).not.toContainText('pendentes');
    await page.getByRole('button', { name: 'Exames' }).first().click();
    await page.getByRole('button', { name: 'Mais detalhes' }).click();
    await page.getByRole('button', { name: 'Anexos' }).click();
    await expect(page.getByRole('img', { name: 'Documento' })).toHaveCount(2);
    await page.getByRole('button', { name: 'Fechar' }).click();
    await page.getByRole('button', { name: 'Prestadores que realizam' }).click();
    await page.getByRole('button', { name: 'Laboratório Aurora' }).click();
    await expect(page.getByText('Jejum de 8 horas')).toBeVisible();
  });
});

test('a request whose connection breaks is not shown as sent, and keeps what was typed', async ({
  page,
  backend,
}) => {
  // Status 0 is used for a connection that breaks. It has no `times`, so it lasts until the same
  // path is scripted again below.
  backend.script('POST', 'Produto/autorizacao/solicitar', { status: 0 });
  await page.goto('/produtos/autorizacoes-solicitar');
  await escolher(page, 'Tipo de atendimento', 'Exames');
  await preencher(page, {
    'Nome do médico': 'João Sá',
    CRM: '1234',
    'Estabelecimento de saúde': 'Clínica Azul',
  });
  await page.getByText('Não', { exact: true }).click();
  await anexar(page);
  // Used for both attempts. The form is not touched in between, so the second one can only send
  // what the page has kept.
  const enviar = async () => {
    await page.getByRole('button', { name: 'Solicitar autorização' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();
  };
  await enviar();
  await expect(page.getByText('não sabemos se o envio chegou')).toBeVisible();
  // The back end accepts the request, but gives no protocol.
  backend.script('POST', 'Produto/autorizacao/solicitar', { body: { data: null } });
  await enviar();
  await expect(page.getByRole('heading', { name: 'Enviado com sucesso!' })).toBeInViewport();
  // `at(-1)` takes the last request, that of the second attempt. The doctor's name in it proves
  // that the form survived the broken connection, and the attached file must be there both as an
  // address and as its encoded content.
  expect(enviados(backend, 'autorizacao/solicitar').at(-1)).toMatchObject({
    dataAgendamento: '',
    medico: 'João Sá',
    carteira: '08650001234567000',
    // Nobody has confirmed yet which of these two fields the back end reads.
    exames: [
      {
        url: expect.stringContaining('/nota.pdf') as unknown,
        base64: `data:application/pdf;base64,${btoa('%PDF-1.4')}`,
      },
    ],
  });
  // The document was uploaded while the member filled in the form, once for both attempts.
  expect(enviados(backend, '/arquivos')).toHaveLength(1);
});
