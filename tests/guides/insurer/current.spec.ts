/*
 * Goes through the guide of an insurer as different people: a holder, somebody insured alone, a
 * member without a health plan, and members on a phone. The steps shared by these tests come from
 * `./steps.ts`, while `lastSearch` shows what the page really asked of the backend, which the
 * cards alone can't prove. Failures and refusals are scripted before the tap that meets them.
 * Where the app opens something outside the page, the test starts to wait before the tap and
 * awaits it afterwards.
 */
import type { Backend } from '../../../backend/backend.ts';
import { expect, test } from '../../app.ts';
import { botao, escolher, janela } from '../../steps.ts';
import { card, chooseAddress, fillSearch, openInstead, search } from './steps.ts';

const searchPath = 'guiamedicoseguros/novo-guia-medico-busca-prestadores';
/**
 * Gives the query of the newest search, or undefined while there has been none. The values are
 * compared as text, such as '100' or 'false', because they come from the address of the request.
 */
const lastSearch = ({ requests }: Backend) =>
  requests.findLast(({ path }) => path === searchPath)?.query;

test.describe('a holder', () => {
  test.beforeEach(({ entrar }) => entrar());

  test('finds a specialty near an address, filters, and looks at a provider', async ({
    page,
    backend,
  }) => {
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await expect(page.getByRole('heading', { name: '5 prestadores' })).toBeVisible();
    expect(lastSearch(backend)).toMatchObject({
      codigoEspecialidade: '301',
      codRede: 'NA08',
      latitudePontoPartida: '-23.5558',
      distanciaMaxima: '100',
      urgencia: 'false',
    });

    const pdf = 'guiamedicoseguros/rede-credenciada/pdf';
    // The first attempt at the PDF fails and must say so; the second tap of the same button gets
    // the usual answer.
    backend.script('POST', pdf, { status: 500, times: 1 });
    await botao(page, 'Guia em PDF').click();
    await expect(page.getByText('Não foi possível gerar o guia')).toBeInViewport();
    // The wait starts before the tap and is awaited after it, or a fast download could be over
    // before anybody listened.
    const download = page.waitForEvent('download');
    await botao(page, 'Guia em PDF').click();
    expect((await download).suggestedFilename()).toMatch(/\.pdf$/);

    await botao(page, 'Filtrar').click();
    await page.getByLabel('Título de especialista').last().check();
    await page.getByLabel('apenas com agendamento online').check();
    await page.getByLabel('Sem limite de distância').check();
    await botao(page, 'Ver resultados').click();
    await expect(page.getByRole('article')).toHaveCount(1);
    // Looks through all requests instead of the last one, since the list may ask for further pages
    // by itself. No limit of distance is sent as '0', and a new filter has to start again at page
    // '1'.
    expect(backend.requests.map(({ query }) => query)).toContainEqual(
      expect.objectContaining({ qualificacao: '9', distanciaMaxima: '0', pagina: '1' }),
    );
    await botao(page, 'Limpar filtros').click();
    await expect(page.getByRole('heading', { name: '5 prestadores' })).toBeVisible();
    // With no filter left there is nothing to clear, so the button has to go as well.
    await expect(botao(page, 'Limpar filtros')).toHaveCount(0);

    await botao(card(page, 'Ricardo Menezes'), 'Mais informações').click();
    await botao(page, 'Ver planos atendidos pelo prestador').click();
    await page.getByRole('searchbox', { name: 'Buscar pelo código' }).fill('ESSENCIAL');
    // The search takes a name as well as a code, in capitals or not. The array asks for exactly
    // one plan in the list.
    await expect(page.getByRole('listitem')).toHaveText(['468205117 - Essencial Enfermaria']);
  });

  test('in an emergency needs no specialty, is offered a doctor by video, and books nothing', async ({
    page,
    backend,
  }) => {
    // No specialty is given: the kind of care is enough to search in an emergency.
    await search(page, 'Urgência e emergência');
    await expect(page.getByText('Precisa de médico agora?')).toBeVisible();
    await expect(botao(card(page, 'Ortopedia Ipê'), 'Ligar para agendar')).toBeVisible();
    await expect(botao(page, 'Agendar online')).toHaveCount(0);
    // The app fills in the specialties itself and sends the three codes in one value, joined by
    // commas.
    expect(lastSearch(backend)).toMatchObject({
      codigoEspecialidade: '9001,9002,9003',
      urgencia: 'true',
    });
  });

  test('searches by name, and gets a failed page again without losing the others', async ({
    page,
    backend,
  }) => {
    await page.goto('/guia-medico-seguros/home');
    await page.getByText('Prestador', { exact: true }).click();
    // The field has to be typed in and emptied again: that is what brings up the message while the
    // form still has nothing to search by.
    await page.getByLabel('Nome do prestador').fill('x');
    await page.getByLabel('Nome do prestador').clear();
    await expect(page.getByText('Preencha o CNPJ')).toBeInViewport();
    await expect(botao(page, /^Buscar$/)).toBeDisabled();

    // The page number in the path limits the failure to the second page, so the first ten results
    // arrive as usual.
    backend.script('GET', `${searchPath}?pagina=2`, { status: 500, times: 1 });
    await page.getByLabel('Nome do prestador').fill('á');
    await botao(page, /^Buscar$/).click();
    await expect(page.getByRole('article')).toHaveCount(10);
    // The accent is taken off before sending, so 'á' goes out as 'a', and a search by name sets no
    // limit of distance.
    expect(lastSearch(backend)).toMatchObject({ nomePrestador: 'a', distanciaMaxima: '0' });
    // Reaching the end of the list asks for the second page, which is the one that fails.
    await page.getByText('Pesquisa realizada').scrollIntoViewIfNeeded();
    await expect(page.getByText('Lamentamos o imprevisto [PA 500]')).toBeVisible();
    await botao(page, 'Tentar novamente').click();
    // Trying again must add to the ten cards already there: the twentieth (index 19) exists only
    // if they were kept.
    await expect(page.getByRole('article').nth(19)).toBeAttached();
  });

  test('keeps favourites, and a refused one does not look kept', async ({ page, backend }) => {
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    // Here too the refusal lies in the body, not in the status. The heart must follow the answer
    // and not the tap.
    backend.script('POST', 'guiamedicoseguros/prestadores/favoritos/70102', {
      body: { data: null, hasNotifications: true },
    });
    const refused = botao(card(page, 'Santa Amália'), 'Favorito');
    await refused.click();
    await expect(page.getByText('Não foi possível alterar seus favoritos')).toBeInViewport();
    await expect(refused).toHaveAttribute('aria-pressed', 'false');

    // The wait is set up before the tap, and the answer awaited before `goto`: leaving the page
    // earlier could break off the request, and the favourite would be missing from the list.
    const saved = page.waitForResponse(/favoritos\/70103/);
    await botao(card(page, 'Ricardo Menezes'), 'Favorito').click();
    await saved;
    await page.goto('/guia-medico-seguros/favoritos');
    await expect(page.getByText('3 resultados encontrados')).toBeVisible();
    await expect(card(page, 'Ricardo Menezes')).toBeVisible();
  });

  test('goes on to the booking with the provider', async ({ page }) => {
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
    await expect(page).toHaveURL(/agendamento-guia-medico/);
  });

  test('can see again the slides that explained the guide', async ({ page }) => {
    await page.goto('/guia-medico-seguros/favoritos');
    // Waits until this page has loaded, so that the guide is opened from an app that is already
    // running.
    await expect(card(page, 'Vida Plena')).toBeVisible();
    const home = '/guia-medico-seguros/home';
    // The record that a care channel hands over to its page: it has no `id`.
    const secao = { idFuncionalidade: 7, idOnboardingDinamico: 11, rotaApp: home, rotaExtra: home };
    await openInstead(page, home, { secao });
    await botao(page, 'Como funciona').click();
    await botao(page, 'Pular').click();
    await expect(botao(page, 'Como funciona')).toBeVisible();
  });

  test('sees all plans of a list that is shorter than the screen', async ({ page, backend }) => {
    // Page 1 has ten plans, with codes 10 to 19, and page 2 has three, 20 to 22. No code comes
    // twice, and 10 + 3 gives the 13 expected below.
    for (const pagina of [1, 2])
      backend.script('GET', `guiamedicoseguros/planos?pagina=${pagina}`, {
        body: {
          data: Array.from({ length: pagina === 1 ? 10 : 3 }, (_, i) => ({
            planoCodigo: `${pagina}${i}`,
            planoNome: `Plano ${pagina}${i}`,
          })),
        },
      });
    // On a screen this tall ten plans leave room to spare. There is nothing to scroll, so the app
    // has to fetch the second page without waiting for a scroll.
    await page.setViewportSize({ width: 1024, height: 1366 });
    await page.goto('/guia-medico-seguros/planos-visitante');
    await expect(page.getByRole('radio')).toHaveCount(13);
  });

  test('has room for the list of specialties on a phone that lies on its side', async ({
    page,
  }) => {
    await page.setViewportSize({ width: 640, height: 360 });
    await page.goto('/guia-medico-seguros/busca-especialidade-procedimentos');
    await page.getByRole('radio', { name: 'Cardiologia' }).check();
    await page.getByRole('radio').last().scrollIntoViewIfNeeded();
    // At a height of 360 the heading has to scroll away with the list to make room for it, while
    // the search field stays within reach.
    await expect(page.getByRole('heading', { name: 'Especialidades' })).not.toBeInViewport();
    await expect(page.getByRole('textbox', { name: 'Busca' })).toBeInViewport();
  });

  test('finds in the refined search what the picker pages chose', async ({ page, backend }) => {
    await page.goto('/guia-medico-seguros/planos-visitante');
    await page.getByRole('radio', { name: 'Vestra Pleno' }).check();
    await botao(page, 'Próximo').click();
    await chooseAddress(page, /Onde deseja/);
    await page.getByText('Eletivo').click();
    await botao(page, 'Busca Avançada').click();
    // `as const` keeps each row a tuple, so `picker` and `option` stay strings and `field` a
    // pattern, instead of all three having a mixed type.
    for (const [picker, option, field] of [
      ['busca-especialidade-procedimentos', 'Cardiologia', /^Especialidade/],
      ['tipo-estabelecimento', 'Laboratório', /^Tipo do estabelecimento/],
      ['qualificacao', 'ISO 9001', /^Qualificação/],
    ] as const) {
      // Each picker opens as a page of its own and hands its choice back to the form, which has to
      // keep the choices of the earlier rounds too.
      await openInstead(page, `/guia-medico-seguros/${picker}`);
      await page.getByRole('radio', { name: option }).check();
      await botao(page, 'Próximo').click();
      await expect(botao(page, field)).toContainText(option);
      // Wait until the picker page has closed: it has a button "Próximo" of its own.
      await expect(botao(page, 'Próximo')).toHaveCount(1);
    }
    await botao(page, 'Próximo').click();
    // Polled, because the search goes out some time after the tap. The codes prove that the
    // choices reached the request and not just the fields.
    await expect
      .poll(() => lastSearch(backend))
      .toMatchObject({ codigoEspecialidade: '301', qualificacao: '13' });
  });

  test('sees the co-payment of each provider after the refined search', async ({
    page,
    backend,
  }) => {
    await page.goto('/guia-medico-dezeviz/login');
    await botao(page, 'Próximo').click();
    await page.getByRole('radio', { name: /Marina Souza/ }).check();
    await botao(page, 'Próximo').click();
    await page.getByText('Eletivo').click();
    await botao(page, 'Próximo').click();
    // Address and specialty are still empty at this point, and each has to be marked.
    await expect(page.getByText('Campo obrigatório')).toHaveCount(2);

    await chooseAddress(page, /Onde deseja/);
    await escolher(page, /^Especialidade/, 'Mamografia');
    await botao(page, 'Busca Avançada').click();
    await escolher(page, /^Qualificação/, 'Certificação ISO 9001');
    await botao(page, 'Próximo').click();
    // `\s` also matches the non-breaking space that usually stands between the currency sign and
    // the amount, where a plain space in the pattern would fail.
    await expect(card(page, 'Laboratório Aurora')).toContainText(/Coparticipação:\sR\$\s48,90/);
    // "Mamografia" is picked in the field for specialties but is a procedure, so it has to be sent
    // as `codigoProcedimento`.
    expect(lastSearch(backend)).toMatchObject({
      codigoProcedimento: '40808033',
      qualificacao: '13',
    });
  });
});

test('somebody insured alone who may not book stays on the list', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar('nome de uma palavra');
  // `:cpf` stands for any value in that place of the path. The answer itself succeeds; it is
  // `eligible: false` that forbids the booking.
  backend.script('GET', 'Produto/dezeviz/saude/agendamentos/loginAOL/:cpf', {
    body: { data: { elegibilidades: [{ eligible: false }] } },
  });
  await search(page, 'Consultórios e clínicas', 'Cardiologia');
  await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
  await expect(page.getByText('Agendamento indisponível')).toBeVisible();
  // Checked after the message, when the app has decided: the member must still be on the results.
  await expect(page).toHaveURL(/resultado/);
});

test.describe('without a health plan', () => {
  test.use({ tenant: 'odonto' });

  // One test for each form of the number, digits alone and digits with letters. A field that drops
  // letters would fail the second.
  for (const [cnpj, provider] of [
    ['04.512.873/0001-50', /Laboratório Aurora/],
    ['12.ABC.345/01DE-35', /Clínica Bem Viver/],
  ] as const) {
    test(`a member browses any plan, and finds a provider by its CNPJ ${cnpj}`, async ({
      page,
      entrar,
    }) => {
      await entrar();
      await page.goto('/guia-medico-seguros/home');
      await escolher(page, /Selecione o plano/, 'Vestra Pleno');
      await page.getByText('Prestador', { exact: true }).click();
      await page.getByLabel('CNPJ').fill(cnpj);
      await botao(page, /^Buscar$/).click();
      await expect(page.getByRole('article')).toHaveText([provider]);
    });
  }

  // Nothing keeps this member from searching or from seeing the button. The refusal comes when it
  // is tapped.
  test('a member who may not book is told so at the tap', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/guia-medico-seguros/home');
    await escolher(page, /Selecione o plano/, 'Vestra Pleno');
    await fillSearch(page, 'Consultórios e clínicas', 'Cardiologia');
    await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
    await expect(page.getByText('Agendamento indisponível')).toBeVisible();
  });
});

test('the list of numbers goes when a conversation opens beside it', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/guia-medico-seguros/favoritos');
  await botao(card(page, 'Vida Plena'), 'Ligar para agendar').click();
  // Listening starts before the tap, because the new window may open at once.
  const conversa = page.waitForEvent('popup');
  await page.getByText('fale pelo WhatsApp').click();
  await conversa;
  // Coming back from the conversation, the member must find the page and not the list of numbers
  // still lying over it.
  await expect(janela(page)).toHaveCount(0);
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  // Inside this loop `search` is the address of a page and hides the imported helper of that name.
  for (const search of ['/guia-medico-seguros/busca', '/produtos/selecao-exames']) {
    test(`a search for the place ends with its page ${search}`, async ({ page, entrar }) => {
      await entrar();
      await page.goto('/orbel/home');
      // Runs inside the page, where `phone` and `Capacitor` are globals. The phone will refuse its
      // location, and the question for permission is held back for two seconds, which leaves time
      // to go away while it is open. Other calls pass through at once.
      await page.evaluate(() => {
        phone.answer({ location: 'refusal' });
        const { nativePromise } = Capacitor;
        Capacitor.nativePromise = async (plugin, method, options) => {
          if (method === 'requestPermissions') await new Promise((r) => setTimeout(r, 2000));
          return nativePromise(plugin, method, options);
        };
      });
      await openInstead(page, search);
      const sign = page.locator('ion-loading');
      await expect(sign).toBeVisible();
      await page.evaluate(() => phone.back());
      await expect(page).toHaveURL('/orbel/home');
      // The limit of one second is shorter than the two seconds of delay: the sign has to go
      // because the page was left, not because the answer has come.
      await expect(sign).toHaveCount(0, { timeout: 1000 });
      // The call is recorded once the delay is over. The half second after it gives the late
      // refusal time to do harm, and no window may then appear over the page that the member went
      // back to.
      await page.waitForFunction(() =>
        phone.calls.some(({ method }) => method === 'requestPermissions'),
      );
      await page.waitForTimeout(500);
      await expect(janela(page)).toHaveCount(0);
    });
  }

  test('a message leads to another search, not back to the last results', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await expect(page.getByRole('heading', { name: '5 prestadores' })).toBeVisible();
    const data = { rota: '/guia-medico-seguros/home' };
    // The message is passed as an argument, since a function run in the page can't see the
    // variables of the test.
    await page.evaluate((push) => phone.tapPush(push), { title: 'Vestra', body: 'Olá', data });
    await fillSearch(page, 'Consultórios e clínicas', 'Dermatologia');
    // '301' is the code of the first search, for "Cardiologia". As long as it is the last one
    // sent, the results of the second search have not been asked for.
    await expect.poll(() => lastSearch(backend)?.['codigoEspecialidade']).not.toBe('301');
  });

  test('the number that was chosen is the one that is reached', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/guia-medico-seguros/favoritos');
    await botao(card(page, 'Vida Plena'), 'Ligar para agendar').click();
    await page.getByText('fale pelo WhatsApp').click();
    // On the phone the conversation goes through a native call and not a new window, so the number
    // is looked for in the recorded calls, turned into text to find it wherever it stands.
    await expect
      .poll(() => page.evaluate(() => JSON.stringify(phone.calls)))
      .toContain('5511955501400');
  });
});
