import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, afterEach, beforeAll, describe, expect, it, vi } from 'vitest';

import { type Backend, startBackend } from './backend.ts';

const folder = mkdtempSync(join(tmpdir(), 'app-'));
let backend: Backend;

beforeAll(async () => {
  mkdirSync(join(folder, 'assets'));
  writeFileSync(join(folder, 'index.html'), '<title>Vestra</title>');
  writeFileSync(join(folder, 'main-ABCD1234.js'), 'let a;'.repeat(500));
  writeFileSync(join(folder, 'assets', 'ponto.svg'), '<svg/>');
  writeFileSync(join(folder, '..', 'segredo.txt'), '');
  backend = await startBackend({ tenant: 'dezeviz', app: folder });
});
afterEach(() => backend.reset());
afterAll(async () => {
  await backend.close();
  rmSync(folder, { recursive: true });
});

const sso = 'Configuracao/autenticacao-sso';
const get = (path: string, init?: RequestInit) => fetch(`${backend.url}${path}`, init);
const credentials = { cpf: '52998224725', senha: 'Vestra@123', tipoCredencial: 1 };
const post = (path: string, body: unknown) =>
  get(`/api/${path}`, { method: 'POST', body: JSON.stringify(body) }).then(async (response) => ({
    status: response.status,
    ...(await response.json()),
  }));

describe('the app beside the answers', () => {
  const page = { headers: { accept: 'text/html,*/*' } };

  it.each([
    ['a route of the app', '/orbel/news-detail/12', page, 200, 'text/html'],
    ['a route with a dot', '/zad-iziro/perfil/ana.lima', page, 200, 'text/html'],
    ['a health check', '/', {}, 200, 'text/html'],
    ['nothing for an address that means nothing', '/%', {}, 400, 'text/plain'],
    ['a picture', '/assets/ponto.svg', {}, 200, 'image/svg+xml'],
    ['a missing picture', '/assets/nada.svg', {}, 404, 'text/plain'],
    ['a file outside of the folder', '/..%2fsegredo.txt', {}, 404, 'text/plain'],
  ])('serves %s', async (_, path, init, status, type) => {
    const response = await get(path, init);
    expect(response.status).toBe(status);
    expect(response.headers.get('content-type')).toContain(type);
  });

  it('lets browsers keep what never changes, and ask again for the rest', async () => {
    const script = await get('/main-ABCD1234.js', { headers: { 'accept-encoding': 'br' } });
    expect(script.headers.get('cache-control')).toContain('immutable');
    expect(script.headers.get('content-encoding')).toBe('br');
    expect(await script.text()).toHaveLength(3000);

    const start = await get('/login', page);
    expect(start.headers.get('cache-control')).toBe('no-cache');
    const again = { ...page.headers, 'if-none-match': start.headers.get('etag')! };
    expect((await get('/login', { headers: again })).status).toBe(304);
  });
});

describe('scripts', () => {
  it('answer as told, as often as told', async () => {
    backend.script('GET', sso, { body: { data: 1 } });
    backend.script('GET', sso, { status: 503, times: 1 });
    expect((await get(`/api/${sso}`)).status).toBe(503);
    expect(await (await get(`/api/${sso}`)).json()).toEqual({ data: 1 });
  });

  it('can ask for a query, and hold back the real answer', async () => {
    backend.script('GET', `${sso}?area=2`, { status: 500 });
    backend.script('GET', `${sso}?area=1`, { delay: 60 });
    const start = Date.now();
    const answers = await Promise.all([1, 2, 3].map((area) => get(`/api/${sso}?area=${area}`)));
    expect(answers.map(({ status }) => status)).toEqual([200, 500, 200]);
    expect(Date.now() - start).toBeGreaterThan(55);
  });

  it('refuse as a gateway does: all who say who they are, and unheard by an app from elsewhere', async () => {
    backend.refuseMembers({ status: 401, unreadable: true });
    const headers = { authorization: 'Bearer x', origin: 'https://localhost' };
    const refused = await get(`/api/${sso}`, { headers });
    expect([refused.status, refused.headers.get('access-control-allow-origin')]).toEqual([
      401,
      null,
    ]);
    const open = await get(`/api/${sso}`);
    expect([open.status, open.headers.get('access-control-allow-origin')]).toEqual([200, '*']);
  });

  it('break the connection after the work was done', async () => {
    backend.script('POST', 'Login', { status: 0 });
    await expect(post('Login', credentials)).rejects.toThrow('fetch failed');
  });
});

describe('calls', () => {
  it('are kept with all that was sent', async () => {
    await post('Login?origem=app', credentials);
    expect(backend.requests).toEqual([
      expect.objectContaining({
        method: 'POST',
        path: 'Login',
        query: { origem: 'app' },
        body: credentials,
      }),
    ]);
  });

  it('that nothing answers are named and fail', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    expect((await get('/api/Cms/nada?x=1')).status).toBe(501);
    expect(backend.unanswered).toEqual(['GET Cms/nada']);
    expect(log).toHaveBeenCalledWith(expect.stringContaining('GET Cms/nada'));
  });
});

describe('a session', () => {
  it('opens with the right password, and is refreshed', async () => {
    const { data } = await post('Login', credentials);
    expect(data.usuario.nome).toBe('Marina Souza');
    const { refreshToken, cpf } = data.usuario;
    expect(
      (await post('Login/refresh-token', { token: refreshToken, cpf })).data.token,
    ).toBeTruthy();
  });

  it('is refused in the envelope', async () => {
    const wrong = await post('Login', { ...credentials, senha: 'outra' });
    expect(wrong).toMatchObject({ status: 200, data: null, hasNotifications: true });
    expect(wrong.notifications.senha).toBeTruthy();

    const { data } = await post('Login', credentials);
    const stolen = { token: data.token, cpf: credentials.cpf };
    expect((await post('Login/refresh-token', stolen)).status).toBe(401);
  });
});

// Test runners also find an import without its file extension; Node, which `npm start` uses, does not.
it('runs on Node as it is', { timeout: 60_000 }, () => {
  const load = "await (await import('./backend/backend.ts')).loadAreas()";
  const { status, stderr } = spawnSync(process.execPath, ['--input-type=module', '-e', load]);
  expect(status, String(stderr)).toBe(0);
});
