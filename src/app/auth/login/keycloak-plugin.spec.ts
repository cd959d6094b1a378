import { environment } from '#core/config/environment';
import { KeycloakPlugin } from './keycloak-plugin';

const android = { platform: 'android', realmKeycloak: 'membros', clientIdKeycloak: 'app' };
const caminho = 'sso.vestra.com.br/realms/membros/protocol/openid-connect';

/** Stands in for the server's log-in page, which returns to the app at once. */
const servidor = vi.fn((url: string, volta: string) => {
  const state = new URL(url).searchParams.get('state') ?? '';
  return Promise.resolve(`${volta}?code=c1&state=${state}`);
});

beforeEach(() => {
  environment.api_url_keycloak = 'https://sso.vestra.com.br';
  environment.app_id = 'br.com.vestra';
  servidor.mockClear();
});

it.each([
  ['android', 'https://sso', 'android-app://br.com.vestra/https/sso/realms/r'],
  ['ios', 'https://sso', 'br.com.vestra://sso/realms/r'],
  ['ios', 'http://sso', 'br.com.vestra://http://sso/realms/r'],
])('comes back to the app on %s from %s', (platform, url, inicio) => {
  expect(KeycloakPlugin.generateKeycloakRedirectUri(platform, 'r', url)).toBe(
    `${inicio}/protocol/openid-connect/auth`,
  );
});

it('starts once, after a start that failed, and ends the session that it began', async () => {
  environment.api_url_keycloak = '';
  await expect(KeycloakPlugin.getInstance(android, servidor)).rejects.toThrow();
  environment.api_url_keycloak = 'https://sso.vestra.com.br';
  const cliente = await KeycloakPlugin.getInstance(android, servidor);
  const outra = { ...android, realmKeycloak: 'outro' };
  expect(await KeycloakPlugin.getInstance(outra, servidor)).toBe(cliente);

  await cliente.logout();
  expect(servidor).not.toHaveBeenCalled();

  const troca = vi.fn().mockResolvedValue(Response.json({ access_token: 't1', id_token: 'i1' }));
  vi.stubGlobal('fetch', troca);
  expect(await cliente.login()).toBe(true);
  expect(cliente.getToken()).toBe('t1');
  const pedido = new URL(servidor.mock.calls[0][0]);
  expect(`${pedido.host}${pedido.pathname}`).toBe(`${caminho}/auth`);
  const { body } = troca.mock.calls[0][1] as { body: URLSearchParams };
  expect([body.get('code'), body.get('redirect_uri')]).toEqual([
    'c1',
    `android-app://br.com.vestra/https/${caminho}/auth`,
  ]);

  await cliente.logout();
  expect(new URL(servidor.mock.calls[1][0]).searchParams.get('id_token_hint')).toBe('i1');
  expect(cliente.getToken()).toBeUndefined();

  servidor.mockResolvedValueOnce('br.com.vestra://volta?code=alheio&state=outro');
  await expect(cliente.login()).rejects.toThrow();
  expect(cliente.getToken()).toBeUndefined();
});
