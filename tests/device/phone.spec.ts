import { members } from '../../backend/members.ts';
import { entrarPelaTela, entrarSemRecarregar, expect, test } from '../app.ts';
import { botao, responder, tocar } from '../steps.ts';

test('a tab is a phone until it is told otherwise, and keeps its secrets there', async ({
  page,
}) => {
  const secretsRead = () =>
    page.evaluate(() => phone.calls.filter(({ method }) => method === 'getData').length);

  await page.goto('/login?phone=android');
  await entrarPelaTela(page, members('dezeviz')[0]);
  await page.goto('/');
  await expect(page).toHaveURL(/home/);
  expect(await secretsRead()).toBeGreaterThan(0);

  await page.goto('/?phone=off');
  await expect(page).toHaveURL(/home/);
  expect(await page.evaluate(() => 'phone' in window)).toBe(false);
});

test.describe('an Android phone', () => {
  test.use({ phone: 'android' });

  test('lets its owner log in after a look into another app', async ({ page }) => {
    await page.goto('/login');
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    await page.evaluate(() => {
      phone.pause();
      phone.resume();
    });
    await entrarSemRecarregar(page, members('dezeviz')[0]);
    await expect(page).toHaveURL(/home/);
  });

  test('has its tabs back once the keyboard is swiped away', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/');
    const tabs = page.getByRole('tab', { name: 'Início' });
    await expect(tabs).toBeVisible();
    // Wait until the app listens to the keyboard.
    await page.waitForLoadState('networkidle');
    for (const open of [true, false]) {
      await page.evaluate((typing) => phone.keyboard(typing), open);
      await expect(tabs).toBeVisible({ visible: !open });
    }
  });

  test('drags no picture, after which it would take no tap', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/orbel/novidades');
    const drags = await page.evaluateHandle(() => {
      const targets: (EventTarget | null)[] = [];
      addEventListener('dragstart', ({ target }) => targets.push(target), true);
      return targets;
    });
    const picture = page.locator('ion-content img').first();
    await picture.dragTo(picture, { targetPosition: { x: 1, y: 1 } });
    expect(await drags.evaluate(({ length }) => length)).toBe(0);
  });
});

for (const system of ['android', 'ios'] as const) {
  test.describe(`on ${system}`, () => {
    test.use({ phone: system, tenant: 'singular' });

    test('the page of a link opens once, not again when the app is loaded anew', async ({
      page,
      entrar,
    }) => {
      const home = async () => {
        await expect(page.getByRole('heading', { name: 'Olá, Antônio' })).toBeVisible();
        await page.waitForLoadState('networkidle');
        await expect(page).toHaveURL('/orbel/home');
      };
      await entrar();
      await page.goto('/');
      await home();
      await page.evaluate(() => phone.restart({ link: 'vestra://singular?rota=protocolos' }));
      await expect(page).toHaveURL('/orbel/protocolos-selecao-produto');
      await page.evaluate(() => phone.endPage());
      await home();

      await page.evaluate(() => phone.link('vestra://singular?rota=faturaDigital'));
      await expect(page).toHaveURL('/produtos/fatura-digital');
      await page.evaluate(() => phone.endPage());
      await home();

      if (system === 'android') return;
      await page.evaluate(() => phone.endPage('vestra://singular?rota=protocolos'));
      await expect(page).toHaveURL('/orbel/protocolos-selecao-produto');
    });
  });
}

test.describe('an iPhone', () => {
  test.use({ phone: 'ios' });

  test('leads to the top of a page by a tap on its clock', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/');
    const heading = page.getByRole('heading', { name: /^Olá/ });
    await expect(heading).toBeInViewport();
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 3000);
    await expect(heading).not.toBeInViewport();
    await page.evaluate(() => phone.tapClock());
    await expect(heading).toBeInViewport();
  });

  test('brings its health data once its owner connects them', async ({ page, backend, entrar }) => {
    await entrar();
    await page.goto('/zad-iziro/gadgets-integracao-conexao-healthkit');
    await page.getByRole('button', { name: 'Conectar', exact: true }).click();
    const sent = () => JSON.stringify(backend.requests.map(({ body }) => body ?? null));
    await expect.poll(sent).toContain('"peso":68.5');
    await expect.poll(sent).toContain('"altura":1.72');
    await expect.poll(sent).toContain('"passos":6240');
  });

  test.describe('in the cooperative', () => {
    test.use({ tenant: 'singular' });

    test('asks for the microphone once before video consultations', async ({ page, entrar }) => {
      const room = page.locator('#phone-view');
      await entrar();
      await page.goto('/');
      await tocar(page, /^Consulta por vídeo/, 'Entrar na sala de espera');
      await responder(page, 'Continuar');
      await botao(room, 'Fechar').click();
      await tocar(page, 'Entrar na sala de espera');
      await expect(room).toBeVisible();
    });
  });
});
