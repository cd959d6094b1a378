import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  type TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { pipeline } from '#core/pipeline/pipeline';
import { ConfigStore } from '#core/settings/config-store';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { SemResposta } from '#core/storage/com-prazo';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { AuthService } from './auth-service';
import type { TipoCredencial } from './conta';

const tokenAte = (exp: number) => `x.${btoa(JSON.stringify({ id: 7, exp }))}.x`;
const token = tokenAte(9_999_999_999);
const marina = { token, usuario: { cpf: '52998224725', nome: 'Marina Souza' } };

/** Starts the app anew, with what is stored. */
function iniciar(): { auth: AuthService; http: HttpTestingController } {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [provideHttpClient(withInterceptors(pipeline)), provideHttpClientTesting()],
  });
  return { auth: TestBed.inject(AuthService), http: TestBed.inject(HttpTestingController) };
}

/** Logs a member in. Gives the request for the member's configuration, which is still without an answer. */
function entrar({ auth, http }: ReturnType<typeof iniciar>): Promise<TestRequest> {
  auth.login({ cpf: '529.982.247-25', senha: 'segredo', tipoCredencial: 1 }).subscribe();
  http.expectOne('/api/Login').flush({ data: marina });
  return vi.waitFor(() => http.expectOne('/api/Configuracao/usuario'));
}

async function sair({ auth, http }: ReturnType<typeof iniciar>, status = 200): Promise<void> {
  const saida = auth.logout();
  const pedido = await vi.waitFor(() => http.expectOne('/api/Configuracao/autenticacao-sso'));
  pedido.flush({ data: { habilitarKeycloak: false } }, { status, statusText: '-' });
  return saida;
}

beforeEach(() => localStorage.clear());

it.each<[TipoCredencial, object]>([
  [1, { cpf: '52998224725', crm: '1042' }],
  [2, { cpf: null, crm: '1042' }],
])('sends the credentials of kind %i', (tipo, esperado) => {
  const { auth, http } = iniciar();

  const envio = auth
    .login({ cpf: '529.982.247-25', crm: '1042', senha: 'segredo', tipoCredencial: tipo })
    .subscribe();

  const { request } = http.expectOne('/api/Login');
  // Left without an answer, the log-in would fail half a minute later, during another test.
  envio.unsubscribe();
  expect(request.body).toMatchObject({ ...esperado, tenant: 'dezeviz', tipoAutenticacao: 1 });
});

it('keeps the member logged in after the next start, with nothing of it in the clear', async () => {
  const antes = iniciar();
  await entrar(antes);
  antes.auth.setUsuarioValues({ ...marina.usuario, senha: 'segredo' });
  const guardado = await TestBed.inject(LocalStorageService).getItem('currentUser');
  expect(guardado).not.toContain('segredo');
  expect(JSON.stringify(localStorage)).not.toContain('Marina');

  const { auth } = iniciar();

  expect(await auth.currentUserPromisse).toMatchObject({ ...marina, decode: { id: 7 } });
});

it('asks slow storage once more before the member has to log in', async () => {
  await entrar(iniciar());
  const ler = vi.spyOn(LocalStorageService.prototype, 'getItem');
  ler.mockRejectedValueOnce(new SemResposta());

  expect(await iniciar().auth.currentUserPromisse).toMatchObject(marina);
  ler.mockRestore();
});

it('starts without a member when what is stored is no session', async () => {
  iniciar();
  await TestBed.inject(LocalStorageService).setItem('currentUser', '{"token":"x"}');

  expect(await iniciar().auth.currentUserPromisse).toBeNull();
});

it('keeps what a sign-up collects until the member is logged in, and not longer', async () => {
  const app = iniciar();
  app.auth.setUsuarioValues({ cpf: '52998224725', senha: 'segredo' });
  expect(app.auth.currentUserValue?.usuario.senha).toBe('segredo');

  expect(await iniciar().auth.currentUserPromisse).toBeNull();
});

it('leaves nothing of the member after a log-out, whatever arrives late', async () => {
  const app = iniciar();
  const configuracao = await entrar(app);
  localStorage.setItem('iccid', '8955');
  localStorage.setItem('KEY_PAGINAS_VISITADAS', '["glicosimetro"]');

  await sair(app);

  expect(configuracao.cancelled).toBe(true);
  expect(app.auth.currentUserValue).toBeNull();
  expect({ ...localStorage }).toEqual({ iccid: '8955' });
  expect(await iniciar().auth.currentUserPromisse).toBeNull();
});

it('holds a log-out also when the app is closed while servers are told', async () => {
  const app = iniciar();
  await entrar(app);
  void app.auth.logout();
  await vi.waitFor(() => app.http.expectOne('/api/Configuracao/autenticacao-sso'));
  // An answer that comes during the log-out may renew the token.
  app.auth.saveUser(marina);

  expect(await iniciar().auth.currentUserPromisse).toBeNull();
});

it('empties what a session has left that ended without a log-out', async () => {
  const app = iniciar();
  const armazenamento = TestBed.inject(ArmazenamentoService);
  await armazenamento.set('planos', ['da Marina']);
  await armazenamento.set('ORBEL_PRIMEIRO_ACESSO_CHAVE', 'jaAcessou');
  localStorage.setItem('KEY_PAGINAS_VISITADAS', '["glicosimetro"]');

  await entrar(app);

  expect(await armazenamento.keys()).toEqual(['ORBEL_PRIMEIRO_ACESSO_CHAVE']);
  expect(localStorage.getItem('KEY_PAGINAS_VISITADAS')).toBeNull();
});

it('ends a session that was left open before somebody else comes in', async () => {
  const app = iniciar();
  await entrar(app);
  const armazenamento = TestBed.inject(ArmazenamentoService);
  await armazenamento.set('planos', ['da Marina']);

  app.auth.setUsuarioValues({ cpf: '11144477735' });
  expect(app.auth.currentUserValue?.token).toBeUndefined();
  const antonio = { token, usuario: { cpf: '11144477735' } };
  const entrada = firstValueFrom(
    app.auth.login({ cpf: '11144477735', senha: 'segredo', tipoCredencial: 1 }),
  );
  app.http.expectOne('/api/Login').flush({ data: antonio });
  const sso = await vi.waitFor(() => app.http.expectOne('/api/Configuracao/autenticacao-sso'));
  sso.flush({ data: null });
  await entrada;

  expect(app.auth.currentUserValue?.usuario).toEqual(antonio.usuario);
  expect(await armazenamento.get('planos')).toBeNull();
});

it('lets the member out though the back end is in trouble, but not without a network', async () => {
  const app = iniciar();
  await entrar(app);
  vi.spyOn(console, 'error').mockReturnValue();
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await expect(sair(app, 500)).rejects.toThrow();
  expect(app.auth.currentUserValue?.token).toBe(token);

  onLine.mockRestore();
  dispatchEvent(new Event('online'));
  await sair(app, 500);
  expect(app.auth.currentUserValue).toBeNull();
});

it('gives the member without a photo the general one', async () => {
  const app = iniciar();
  const configuracao = await entrar(app);

  configuracao.flush({ data: { fotoPerfil: 'null' } });

  const { configuracaoUsuario } = TestBed.inject(ConfigStore).getSnapshot();
  expect(configuracaoUsuario?.fotoPerfil).toBe('assets/icon/user.svg');
});

it.each([
  ['goes on with what its member has begun in another tab', {}, false, 'new'],
  [
    'keeps its own session where full storage has the one before',
    { token: tokenAte(9_999_990_000) },
    false,
    token,
  ],
  ['leaves when somebody else has come in there', { usuario: { cpf: '11144477735' } }, true, token],
])('%s', async (_, guardado, saiu, depois) => {
  const app = iniciar();
  await entrar(app);
  const outro = { ...marina, token: 'new', ...guardado };
  await TestBed.inject(LocalStorageService).setItem('currentUser', JSON.stringify(outro));

  expect(await app.auth.saiuEmOutraAba()).toBe(saiu);
  expect(app.auth.currentUserValue?.token).toBe(depois);
});

it.each([
  ['does not bring back a session that has ended in another tab', null, false, undefined],
  ['does not replace a newer session of another tab', { ...marina, token: 'new' }, false, 'new'],
  ['stores a session anew that a phone can no longer read', null, true, token],
])('%s', async (_, guardado, noTelefone, depois) => {
  const app = iniciar();
  await entrar(app);
  await TestBed.inject(LocalStorageService).setItem('currentUser', JSON.stringify(guardado));
  const { Capacitor } = globalThis as unknown as { Capacitor: { isNativePlatform(): boolean } };
  const telefone = vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(noTelefone);

  app.auth.setUsuarioValues({ ...marina.usuario, acessouBemEstar: true });
  telefone.mockRestore();

  const texto = await TestBed.inject(LocalStorageService).getItem('currentUser');
  expect(JSON.parse(texto ?? '')?.token).toBe(depois);
});

it('stores the session again when storage is no longer full', async () => {
  const app = iniciar();
  await entrar(app);
  const erro = vi.spyOn(console, 'error').mockReturnValue();
  const cheio = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('full');
  });
  app.auth.saveUser({ ...marina, token: 'new' });
  await vi.waitFor(() => expect(erro).toHaveBeenCalled());
  cheio.mockRestore();

  app.auth.setUsuarioValues(marina.usuario);

  expect(await iniciar().auth.currentUserPromisse).toMatchObject({ token: 'new' });
});

it('stores the next log-in, also after an answer that came during the log-out', async () => {
  const app = iniciar();
  await entrar(app);
  const saida = sair(app);
  app.auth.saveUser(marina);
  await saida;

  await entrar(app);

  expect(await iniciar().auth.currentUserPromisse).toMatchObject(marina);
});

it('gives the data about the phone only to the session that has asked for them', async () => {
  const { auth } = iniciar();
  const chegaram = vi.fn();
  void auth.obterInformacaoDispositivo().then(chegaram);

  TestBed.inject(FimDeSessao).encerrar();

  expect(await auth.obterInformacaoDispositivo()).toHaveProperty('app_nome');
  expect(chegaram).not.toHaveBeenCalled();
});
