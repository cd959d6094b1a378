/*
 * Drives the app in a browser through the virtual cards of an insurer and of a cooperative,
 * against a scripted back end and a simulated phone. A test logs in with `entrar` before it opens
 * a card, and where it needs an odd answer it puts that in place before the page that asks for it
 * is loaded. `backend.script` sets what the back end says, while `changeAnswer` and page routes
 * act on the traffic between it and the app. What the app asked of the phone is read back from
 * `phone`, a global of the page whose type comes with the empty import.
 */
import type {} from '../../backend/phone/phone.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { segurar } from '../steps.ts';

/**
 * Runs inside the page through `page.evaluate`, so it can use nothing of this module, only its
 * argument and the page's globals. It gives the options of the matching calls in the order they
 * were made, and an empty list if there were none.
 */
const pedidosAoTelefone = (metodo: string) =>
  phone.calls.filter(({ method }) => method === metodo).map(({ options }) => options);

test.describe("the insurer's cards", () => {
  test.use({ phone: 'android' });

  test("a dependant's card is found, turned and shared", async ({ page, entrar }) => {
    await entrar();
    await page.goto('/produtos/selecionar-produto-carteira');
    await page.getByRole('button', { name: 'Seguro Saúde' }).click();
    await page.getByText('Clara Lima Souza').click();
    // The picture's text groups the 17 digits as 1, 3, 4, 8 and 1, while the shared text further
    // down holds the same number without spaces or dash.
    await expect(page.getByAltText('Frente do cartão 0 994 0004 41002703-0')).toBeVisible();
    await page.getByRole('switch').click();
    await expect(page.getByText('Operadora contratada')).toBeVisible();
    await page.getByRole('button', { name: 'Compartilhar' }).click();
    // The share follows the tap with some delay, hence the poll. An array in `toMatchObject` must
    // also agree in length, so a second share would fail the test.
    await expect
      .poll(() => page.evaluate(pedidosAoTelefone, 'share'))
      .toMatchObject([
        { text: expect.stringContaining('09940004410027030'), files: { length: 2 } },
      ]);
  });

  // In the first case the phone itself reports that it is offline; in the second it believes it is
  // connected, but its requests to the API fail. The app has to fall back on the stored card in
  // both.
  for (const [rede, gone] of [
    ['no network', true],
    ['a network that leads nowhere', false],
  ] as const) {
    test(`a card that was opened is there when the app starts with ${rede}`, async ({
      page,
      entrar,
    }) => {
      await entrar('dependente de 16 anos');
      await page.goto('/');
      await expect(page.getByRole('button', { name: 'Token de atendimento' })).toBeVisible();
      await page.goto('/produtos/saude-seguradora-carteira/09940004410027020');
      const cartao = page.getByAltText('Frente do cartão');
      await expect(cartao).toBeVisible();
      // The app must have finished loading and storing the card before the network is taken away.
      await page.waitForLoadState('networkidle');
      if (gone) {
        // An init script runs in every document loaded from here on, so the offline state also
        // holds after the `goto` below. A plain `evaluate` would reach only the document that is
        // about to be left.
        await page.addInitScript(() => addEventListener('DOMContentLoaded', () => phone.offline()));
      }
      // Applies to both cases, and only after the card was opened once: whatever is shown from
      // here on cannot come from a new API answer.
      await page.route(/\/api\//, (rota) => rota.abort());
      await page.goto(gone ? '/' : '/produtos/selecionar-produto-carteira');
      if (gone) await page.getByRole('button', { name: 'Cartão Virtual' }).click();
      await page.getByRole('button', { name: 'Seguro Saúde' }).click();
      await expect(page.getByText('Marina Souza')).toBeHidden();
      await page.getByText('Davi Lima Souza').click();
      await expect(cartao).toBeVisible();
    });
  }

  test('a token that runs out is replaced, also where its code is enlarged', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    // Only the first request gets this token of 4 seconds. With `times: 1` the renewal falls
    // through to the back end's usual answer, which lasts about five minutes.
    const data = { token: 'VELHO', conteudo: 'x', segundosValidade: 4 };
    backend.script('GET', 'Produto/dezeviz/saude/carteiras/:card/qrcode', {
      body: { data },
      times: 1,
    });
    await page.goto('/produtos/saude-seguradora-carteira/09940004410027000?exibirToken=true');
    await expect(page.getByText('VELHO')).toBeVisible();
    await expect(page.getByText(/Marina Souza\s*0 994 0004 41002700-0/)).toBeVisible();
    await page.getByText('Toque no QR Code para ampliar').click();
    await expect(page.locator('ion-modal')).toContainText(/00:00:0\d/);
    // The countdown goes from `00:00:0x` to something like `00:04:59` once the new token is in.
    // The closing colon keeps `00:00:04` from matching, and the longer timeout covers the 4
    // seconds of validity plus the renewal.
    await expect(page.locator('ion-modal')).toContainText(/00:0[45]:/, { timeout: 15_000 });
  });

  test('a card is drawn from a bare image, and a code from the token alone', async ({
    page,
    entrar,
  }) => {
    await entrar();
    // Turns the usual object into the bare string that it holds, so the front arrives as text and
    // the back, below, under another key.
    const soImagem = ({ imagem }: { imagem: string }) => imagem;
    await changeAnswer(page, 'carteiras/imagem/frente', soImagem);
    await changeAnswer(page, 'carteiras/imagem/verso', ({ imagem }: { imagem: string }) => ({
      verso: imagem,
    }));
    // Leaves out the content and the validity, so the app has to make the code from the token.
    await changeAnswer(page, 'carteiras/*/qrcode', ({ token }: { token: string }) => ({ token }));
    await page.goto('/produtos/saude-seguradora-carteira/09940004410027000');
    await expect(page.getByAltText('Frente do cartão')).toBeVisible();
    await page.getByText('QRCode/Token').click();
    const codigo = page.getByRole('img', { name: 'QR Code' });
    // A canvas is 300 wide until something sets its width, so waiting for 25 shows that a code was
    // really drawn.
    await expect.poll(() => codigo.evaluate(({ width }: HTMLCanvasElement) => width)).toBe(25);
  });

  test('a card is shown from where its picture lies, and a broken one leaves the number', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    // The answer is now an address instead of the image data, and the browser has to fetch the
    // picture itself.
    await changeAnswer(
      page,
      'carteiras/imagem/frente',
      () => `${backend.url}/assets/icon/user.svg`,
    );
    await changeAnswer(page, 'carteiras/imagem/verso', () => `${backend.url}/api/nada.png`);
    await page.route('**/nada.png', (rota) => rota.fulfill({ status: 404 }));
    await page.goto('/produtos/saude-seguradora-carteira/09940004410027000');
    const frente = page.getByAltText('Frente do cartão');
    // An image that is still loading or is broken has a natural width of 0, yet its element can
    // already count as visible.
    await expect
      .poll(() => frente.evaluate((img: HTMLImageElement) => img.naturalWidth))
      .toBeGreaterThan(0);
    await page.getByRole('switch').click();
    await expect(page.getByText('Não foi possível mostrar a imagem')).toBeInViewport();
    await expect(page.getByText('0 994 0004 41002700-0')).toBeVisible();
  });

  test('a dependant is offered no card but their own', async ({ page, entrar }) => {
    await entrar('dependente de 16 anos');
    await page.goto('/produtos/saude-seguradora-carteiras');
    // Waiting for the member's own card first means that the list is there when the next line
    // checks who is missing; `toBeHidden` also passes on an empty page.
    await expect(page.getByRole('button', { name: /Davi Lima Souza.*Ativo/ })).toBeVisible();
    await expect(page.getByText('Marina')).toBeHidden();
  });

  test('a card seen before outlasts a failure, but not a refusal', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    const cartao = page.getByAltText('Frente do cartão');
    // Scripts the next answer, loads the page anew and lets its requests settle, so that each
    // answer has had its effect on the stored card before the following one is set. Without a
    // body, the usual card is sent.
    const abrirCom = async (status: number, body?: object) => {
      backend.script('POST', 'Produto/dezeviz/odonto/carteira', { status, body });
      await page.goto('/produtos/odonto-carteira/03120007720154000');
      await page.waitForLoadState('networkidle');
    };
    await abrirCom(200);
    await expect(cartao).toBeVisible();
    // A server error says nothing about the member's rights, so the card stored by the previous
    // step stays on show.
    await abrirCom(500);
    await expect(cartao).toBeVisible();
    // This refusal comes from a gateway that has not asked the back end, so it doesn't count.
    await abrirCom(403, { statusCode: 403, message: 'Out of call volume quota.' });
    await expect(cartao).toBeVisible();
    // A refusal by the back end itself has status 200, no data and a message. It removes the
    // stored card, which is why the same 500 as before now ends in an error page.
    await abrirCom(200, { data: null, hasNotifications: true, mensagem: 'Sem permissão' });
    await expect(page.getByText('Sem permissão')).toBeVisible();
    await abrirCom(500);
    await expect(page.getByText('Ops…')).toBeVisible();
  });
});

test.describe("a cooperative's card", () => {
  test.use({ tenant: 'singular', phone: 'android' });
  const endereco = '/produtos/saude-singular-carteira-brasil/08650001234567000';

  test('gives one token, which is shared with a phone number', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    // Serves both as the route to script and as the prefix by which the token requests are counted
    // later.
    const token = 'produto/vestra/cartaovirtual/token-atendimento';
    backend.script('GET', `${token}/:card`, { body: { data: { token: '424242', duracao: 300 } } });
    // `configuracao` is JSON held as text inside the JSON answer, so it is parsed, extended and
    // turned into text again. Settings that were already there are kept, and an empty one counts
    // as an empty object.
    await changeAnswer(page, 'cms/secoes?*', (secoes: { configuracao: string }[]) =>
      secoes.map((secao) => ({
        ...secao,
        configuracao: JSON.stringify({
          ...(JSON.parse(secao.configuracao || '{}') as object),
          habilitarMensagemCartaoOffline: true,
          mensagemCartaoOffline: 'Apresente também um documento com foto.',
        }),
      })),
    );
    await page.goto(endereco);
    // Goes to the token, away and back again. The middle round expects the token to be hidden, as
    // `visible` is false there.
    for (const aba of ['QRCode/Token', 'Meu Cartão', 'QRCode/Token']) {
      await page.getByText(aba).click();
      await expect(page.getByText('424242')).toBeVisible({ visible: aba !== 'Meu Cartão' });
    }
    // Opening the tab twice must not cost a second token while the first is still valid.
    expect(backend.requests.filter(({ path }) => path.startsWith(token))).toHaveLength(1);
    await page.getByRole('button', { name: 'Compartilhar' }).click();
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect
      .poll(() => page.evaluate(pedidosAoTelefone, 'share'))
      .toMatchObject([
        { text: expect.stringContaining('Token: 424242 \n Telefone: (11)99982-2472') },
      ]);

    // The token is valid until it expires, also without a network.
    await page.evaluate(() => phone.offline());
    await page.getByText('Meu Cartão').click();
    await expect(page.getByText('Você está navegando pelo modo offline.')).toBeVisible();
    await page.getByText('QRCode/Token').click();
    await expect(page.getByText('424242', { exact: true })).toBeVisible();
  });

  test('shares nothing while its next token loads', async ({ page, entrar, backend }) => {
    // The clock has to be replaced before the app loads, or timers that it has already started
    // would not follow `fastForward`.
    await page.clock.install();
    await entrar();
    const token = 'produto/vestra/cartaovirtual/token-atendimento/:card';
    backend.script('GET', token, { body: { data: { token: '424242', duracao: 300 } } });
    await page.goto(endereco);
    await page.getByText('QRCode/Token').click();
    await page.getByRole('button', { name: 'Compartilhar' }).click();
    await expect(page.getByRole('button', { name: 'Confirmar' })).toBeVisible();
    // Has to be in place before the clock moves, because the renewal starts as soon as the token
    // expires. The returned function lets the held request go.
    const soltar = await segurar(page, /token-atendimento/);
    // The token lasts 300 seconds, so 302 puts the app 2 seconds past its end with the
    // confirmation still open.
    await page.clock.fastForward(302_000);
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect(page.getByText('O token está sendo renovado')).toBeVisible();
    // Read once, without a poll: the message above shows that the tap has already been dealt with.
    expect(await page.evaluate(pedidosAoTelefone, 'share')).toEqual([]);
    soltar();
    await expect(page.getByRole('button', { name: 'Compartilhar' })).toBeVisible();
  });

  test('says why it is refused, or its token', async ({ page, entrar, backend }) => {
    await entrar();
    const cartao = 'produto/vestra/cartaovirtual';
    // The shape of a refusal, which is recognised with an error status, as for the card, and with
    // the default one, as for the token.
    const recusa = (mensagem: string) => ({ data: null, hasNotifications: true, mensagem });
    backend.script('GET', `${cartao}/:card`, { status: 422, body: recusa('Plano suspenso') });
    await page.goto(endereco);
    await expect(page.getByText('Plano suspenso')).toBeVisible();
    // An empty script puts the usual card back. The token's refusal must be set before the retry,
    // since the app asks for a token once it has the card.
    backend.script('GET', `${cartao}/:card`, {});
    backend.script('GET', `${cartao}/token-atendimento/:card`, { body: recusa('Fora da área') });
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await page.getByText('QRCode/Token').click();
    await expect(page.getByText('Fora da área')).toBeVisible();
  });

  test('opens without network, and without a token', async ({ page, entrar }) => {
    await entrar();
    // The app requests the token as soon as it has stored the card.
    const token = page.waitForRequest(/token-atendimento/);
    await page.goto('/');
    await expect(page.getByRole('button', { name: 'Cartão Virtual' })).toBeVisible();
    // The request shows that the card is stored, so the network can go now. Going offline earlier
    // could leave nothing to open.
    await token;
    await page.evaluate(() => phone.offline());
    await page.getByRole('button', { name: 'Você está sem internet' }).click();
    await page.getByRole('button', { name: 'Plano de Saúde' }).click();
    await expect(page.getByText('Você está navegando pelo modo offline.')).toBeVisible();
    await expect(page.getByText('NA08 Ampla')).toBeVisible();
    await expect(page.getByText('QRCode/Token')).toBeHidden();
  });

  test('can be opened while nothing is answered', async ({ page, entrar }) => {
    await entrar();
    await page.goto(endereco);
    await expect(page.getByText('NA08 Ampla')).toBeVisible();
    await page.waitForLoadState('networkidle');
    // A handler that does nothing leaves the request pending for good. Unlike an abort, this gives
    // the app no failure to react to, so it must show the stored card without waiting for an
    // answer.
    await page.route(/\/api\//, () => undefined);
    await page.goto('/produtos/selecionar-produto-carteira');
    await page.getByRole('button', { name: 'Plano de Saúde' }).click();
    await expect(page.getByText('NA08 Ampla')).toBeVisible();
  });

  test('says that its plan has ended', async ({ page, entrar, backend }) => {
    const { contracts } = await entrar();
    const [{ numero, cards }] = contracts;
    // Carries the number of the member's own contract, by which the app can tie the ended plan to
    // the card.
    const plano = { identificadorPlano: numero, nome: 'Pleno', ativo: false };
    backend.script('GET', 'Produto/vestra/plano', { body: { data: [plano] } });
    // The app doesn't request plans again that a log-in has just loaded: let a minute pass.
    await page.clock.setSystemTime(Date.now() + 60_000);
    await page.goto('/orbel/home');
    // The ended plan must have been loaded before a card page is opened.
    await page.waitForLoadState('networkidle');
    for (const cartao of ['carteira', 'carteira-brasil']) {
      await page.goto(`/produtos/saude-singular-${cartao}/${cards[0].numero}`);
      await expect(page.locator('app-face-do-cartao')).toContainText('Inativo');
    }
  });

  test('is hidden from who may not show it', async ({ page, entrar, backend }) => {
    await entrar();
    // Access to the card depends on the sections that the content service lists, so an empty list
    // denies it although the card itself could be loaded.
    backend.script('GET', 'cms/secoes', { body: { data: [] } });
    await page.goto(endereco);
    await expect(page.getByText('este beneficiário não possui acesso')).toBeVisible();
    await expect(page.getByText('NA08 Ampla')).toBeHidden();
  });

  test('is asked for anew once, also when the answer is lost', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    // Status 0 stands for an answer that never arrives. The request may have been carried out all
    // the same, so the app must report it as in progress and not offer to send it again.
    backend.script('POST', 'Produto/vestra/cartao/segunda-via', { status: 0 });
    await page.goto('/produtos/segunda-via-cartao-fisico');
    await page.getByLabel('Motivo').click();
    await page.getByRole('button', { name: /Perda.*12,50/ }).click();
    await expect(page.getByText('Cobrança de R$ 12,50', { exact: true })).toBeVisible();
    // A ratio of 1 demands that the whole field is in view, not just an edge of it.
    await expect(page.getByLabel('Motivo')).toBeInViewport({ ratio: 1 });
    await page.getByRole('button', { name: 'Solicitar novo cartão' }).click();
    await expect(page.getByText('Solicitação em andamento.')).toBeVisible();
  });
});
