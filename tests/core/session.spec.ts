import type { Route } from '@playwright/test';

import { members } from '../../backend/members.ts';
import { entrarPelaTela, entrarSemRecarregar, expect, sairPelaTela, test } from '../app.ts';

test.use({ tenant: 'singular' });

const [member, other] = members('singular');

const switchOn = (chave: string) => ({ body: { data: [{ chave, valor: 'true' }] } });

test('a session that ran out ends, and leaves nothing of the member on the phone', async ({
  page,
  backend,
}) => {
  const path = 'Configuracao/configuracao-aplicativo-cms';
  backend.script('GET', path, switchOn('habilitarTempoSessao'));
  backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer: 3 } } });
  await entrarPelaTela(page, member);

  await expect(page).toHaveURL(/\/login$/);

  await page.reload();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  const { origins } = await page.context().storageState({ indexedDB: true });
  expect(JSON.stringify(origins)).not.toContain(member.login.replace(/\D/g, ''));
});

for (const [who, next, address] of [
  ['the same member goes on there', member, '/orbel/configuracao'],
  ['somebody else begins at the home', other, '/orbel/home'],
] as const) {
  test(`when a session runs out on a page, ${who}`, async ({ page, backend }) => {
    const path = 'Configuracao/configuracao-aplicativo-cms';
    backend.script('GET', path, switchOn('habilitarTempoSessao'));
    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer: 5 } } });
    await entrarPelaTela(page, member);
    await page.getByRole('button', { name: 'Perfil' }).click();
    await expect(page).toHaveURL('/orbel/configuracao');
    await expect(page).toHaveURL('/login');
    await expect(page.getByText('Sua sessão expirou.')).toBeVisible();

    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer: 600 } } });
    await page.getByRole('textbox', { name: 'CPF' }).fill(next.login);
    await page.getByRole('textbox', { name: 'Senha' }).fill(next.password);
    await page.getByRole('button', { name: 'Entrar' }).click();
    await page.waitForLoadState('networkidle');
    await expect(page).toHaveURL(address);
  });
}

test('who logs in over an open session finds nothing of the other member', async ({ page }) => {
  await entrarPelaTela(page, member);

  await entrarPelaTela(page, other);

  const { origins } = await page.context().storageState({ indexedDB: true });
  expect(JSON.stringify(origins)).not.toContain(member.login.replace(/\D/g, ''));
});

test('who lets the browser keep nothing can log in and out', async ({ page }) => {
  await page.addInitScript(() => {
    const blocked = () => {
      throw new DOMException('The operation is insecure.', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { get: blocked });
    IDBFactory.prototype.open = blocked;
  });
  await entrarPelaTela(page, member);
  await sairPelaTela(page);
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
});

test('a page that the browser has kept does not come back after the log-out', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/orbel/configuracao');
  await expect(page.getByRole('button', { name: 'Sair do aplicativo' })).toBeVisible();
  await page.evaluate(() => {
    // The member has logged out on another page, while the browser kept this one.
    localStorage.clear();
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await expect(page).toHaveURL('/login');
});

test('the app opens while a page that the browser has kept holds its storage', async ({
  page,
  context,
  entrar,
}) => {
  await entrar();
  const kept = await context.newPage();
  await kept.goto('/assets/icon/favicon.svg');
  await kept.evaluate(() => {
    const held = new Promise((done) => {
      void navigator.locks.request('local_storage', () => new Promise(() => done(undefined)));
    });
    return held;
  });

  await page.goto('/');

  await expect(page.getByRole('button', { name: 'Perfil' })).toBeVisible();
});

test('a token that the back end refuses is renewed without a word', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  backend.script('GET', 'cms/aceite-politica-privacidade', { status: 401, times: 1 });

  await page.goto('/');

  await expect
    .poll(() => backend.requests.map(({ path }) => path))
    .toEqual(expect.arrayContaining(['Login/refresh-token']));
  const asked = () => backend.requests.filter(({ path }) => path.endsWith('politica-privacidade'));
  await expect.poll(() => asked().length).toBe(2);
  await expect(page.getByRole('dialog')).toBeHidden();
});

for (const [words, call, renewal] of [
  ['in the usual words', 401, { status: 401 }],
  ['by other numbers', 403, { status: 404 }],
  ['by an answer without a token', 401, { body: { data: null, hasNotifications: true } }],
] as const) {
  test(`who comes back after so long that the session is refused ${words} logs in again`, async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.clock.setSystemTime(Date.now() + 86_400_000);
    backend.refuseMembers({ status: call });
    backend.script('POST', 'Login/refresh-token', renewal);

    await page.goto('/orbel/configuracao');

    await expect(page).toHaveURL('/login');
    await expect(page.getByText('Sua sessão expirou.')).toBeVisible();
    backend.reset();
    await entrarSemRecarregar(page, member);
    await expect(page).toHaveURL('/orbel/configuracao');
  });
}

for (const tenant of ['singular', 'dezeviz'] as const) {
  test.describe(`where the back end of ${tenant} has an address of its own`, () => {
    test.use({ tenant, elsewhere: true });

    test('members get out though the app can read no refusal', async ({
      page,
      backend,
      entrar,
    }) => {
      await entrar();
      await page.goto('/orbel/home');
      await expect(page.getByRole('button', { name: 'Perfil' })).toBeVisible();
      backend.refuseMembers({ status: 401, unreadable: true });
      await sairPelaTela(page);
    });
  });
}

test('a renewal that comes late still counts, though the back end takes no refresh token twice', async ({
  page,
  backend,
  entrar,
}) => {
  await page.clock.install();
  await entrar();
  await page.clock.setSystemTime(Date.now() + 86_400_000);
  let answer = (): void => undefined;
  const late = new Promise<void>((resolve) => (answer = resolve));
  const renewed = new Promise<string>((resolve) => {
    const renew = async (route: Route) => {
      const response = await route.fetch();
      backend.refuseMembers({ status: 401 });
      resolve(((await response.json()) as { data: { token: string } }).data.token);
      await late;
      await route.fulfill({ response });
    };
    void page.route('**/refresh-token', renew, { times: 1 });
  });
  await page.goto('/orbel/home');
  const token = await renewed;
  await page.clock.runFor(20_000);
  await expect(page.getByRole('button', { name: 'Tentar novamente' })).toBeVisible();

  backend.reset();
  backend.script('POST', 'Login/refresh-token', { status: 401 });
  answer();
  await expect(page.getByText('Encontre médicos e clínicas')).toBeVisible();
  const { headers } = backend.requests.findLast(({ path }) => path === 'Cms/atendimentos') ?? {};
  expect(headers?.authorization).toBe(`Bearer ${token}`);
});

test('a member with an open consent is led to it', async ({ page, entrar }) => {
  await entrar('consentimento');

  await page.goto('/');

  await expect(page).toHaveURL(/aceitar-termo-consentimento/);
});

test('offline mode opens when the back end is gone, where the tenant has it, and ends with that', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  const path = 'Configuracao/configuracao-aplicativo-cms';
  backend.script('GET', path, switchOn('habilitarModoOffline'));
  await entrarPelaTela(page, member);
  await expect(page).toHaveURL(/orbel\/home/);
  backend.script('GET', 'cms/secoes', { status: 503 });

  await page.goto('/');

  await expect(page).toHaveURL(/orbel\/modo-offline/);
  // The app asks again after 30 to 45 seconds, and then after 60 to 90 more.
  const refused = page.waitForResponse(/cms\/secoes/);
  await page.clock.fastForward(45_000);
  await refused;
  await expect(page).toHaveURL(/orbel\/modo-offline/);

  backend.script('GET', 'cms/secoes', {});
  await page.clock.fastForward(90_000);
  await expect(page).toHaveURL(/orbel\/home/);
});
