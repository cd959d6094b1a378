import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NovaTentativa } from '#core/http/nova-tentativa';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AuthService } from '#core/session/auth-service';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { AreasAppStoreService } from './areas-app-store-service';
import { RefreshTokenService } from './refresh-token-service';

const cpf = '52998224725';
const sessao = (token: string, dono = cpf) => ({
  token,
  usuario: { cpf: dono, refreshToken: `renovar ${token}` },
});
let online: boolean;
let http: HttpTestingController;
let service: RefreshTokenService;
let auth: AuthService;

beforeEach(() => {
  online = true;
  localStorage.clear();
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      {
        provide: NetworkAvaliableService,
        useValue: { checarSeOnline: () => online, getBehavior: () => of(online) },
      },
    ],
  });
  http = TestBed.inject(HttpTestingController);
  service = TestBed.inject(RefreshTokenService);
  auth = TestBed.inject(AuthService);
  auth.saveUser(sessao('antigo'));
});
afterEach(() => vi.restoreAllMocks());

const pedido = () => vi.waitFor(() => http.expectOne('/api/Login/refresh-token'));

it('exchanges the refresh token, and keeps the answer, however it writes the CPF', async () => {
  TestBed.inject(AreasAppStoreService).setState({ areas: [1] });
  auth.saveUser({ ...sessao('antigo'), alterarSenha: true });
  const resposta = service.refreshToken();
  const emCurso = await pedido();
  expect(emCurso.request.body).toEqual({ token: 'renovar antigo', cpf, areasInternaApp: [1] });
  emCurso.flush({ data: sessao('novo', '529.982.247-25') });
  await resposta;

  // The member must still change the expired password: the renewal doesn't take that back.
  const renovada = { token: 'novo', alterarSenha: true, usuario: { cpf } };
  expect(auth.currentUserValue).toMatchObject(renovada);
  expect((await service.getRefreshTokenCache())?.data?.token).toBe('novo');
  // The member has changed nothing, so the lists on the screen may stay.
  expect(TestBed.inject(TelaDesatualizada).enviadoEm).toBe(-Infinity);
});

it.each<[string, object]>([
  ['the person', {}],
  ['the refresh token', { usuario: { cpf, nome: 'Ana' } }],
  ['most values', { usuario: { cpf: null, nome: null, refreshToken: undefined } }],
  ['all texts', { usuario: { cpf: '', nome: '', refreshToken: '' } }],
])('keeps what was known where the answer leaves out %s', async (_, resto) => {
  auth.setUsuarioValues({ cpf, nome: 'Ana' });
  for (const token of ['novo', 'mais novo']) {
    const resposta = service.refreshToken();
    const emCurso = await pedido();
    expect(emCurso.request.body).toMatchObject({ token: 'renovar antigo', cpf });
    emCurso.flush({ data: { token, ...resto } });
    await resposta;
    const usuario = { cpf, nome: 'Ana', refreshToken: 'renovar antigo' };
    expect(auth.currentUserValue).toMatchObject({ token, usuario });
  }
});

it.each([
  ['renewed, if it has expired', 1, 'novo'],
  ['as it is, while it is valid', 9_999_999_999, undefined],
])('hands a partner the token %s', async (_, exp, renovado) => {
  const atual = `x.${btoa(JSON.stringify({ exp }))}.x`;
  auth.saveUser(sessao(atual));
  const token = service.tokenValido();
  if (renovado) (await pedido()).flush({ data: sessao(renovado) });
  expect(await token).toBe(renovado ?? atual);
  http.verify();
});

it('leaves the member logged in with the old token when there is no new one', async () => {
  const resposta = service.refreshToken();
  (await pedido()).flush({ data: null, hasNotifications: true });

  expect(await resposta).toBeNull();
  expect(auth.currentUserValue?.token).toBe('antigo');
});

it('goes on with the session that another tab has renewed while this one slept', async () => {
  const daOutra = JSON.stringify(sessao('da outra aba'));
  await TestBed.inject(LocalStorageService).setItem('currentUser', daOutra);
  await service.refreshToken();

  http.verify();
  expect(auth.currentUserValue?.token).toBe('da outra aba');
});

it.each(['before this one renews', 'while this one renews'])(
  'logs nobody in again who has left in another tab %s',
  async (momento) => {
    const storage = TestBed.inject(LocalStorageService);
    const sair = () => storage.removeItem('currentUser');
    if (momento.startsWith('before')) {
      await sair();
      await service.refreshToken();
      http.verify();
    } else {
      const resposta = service.refreshToken();
      const emCurso = await pedido();
      await sair();
      emCurso.flush({ data: sessao('novo') });
      await resposta;
    }

    expect(await storage.getItem('currentUser')).toBeNull();
    expect(await service.getRefreshTokenCache()).toBeNull();
  },
);

it('leaves the session of a new log-in in another tab as it is', async () => {
  const storage = TestBed.inject(LocalStorageService);
  const resposta = service.refreshToken();
  const emCurso = await pedido();
  const deOutroLogin = JSON.stringify(sessao('de outro login'));
  await storage.setItem('currentUser', deOutroLogin);
  emCurso.flush({ data: sessao('novo') });
  await resposta;

  expect(auth.currentUserValue?.token).toBe('de outro login');
  expect(await storage.getItem('currentUser')).toBe(deOutroLogin);
});

describe('while another tab of the browser renews', () => {
  let passarVez: (() => void) | undefined;

  beforeEach(() => {
    passarVez = undefined;
    const request = async (nome: string, { signal }: LockOptions, usar: () => unknown) => {
      if (nome === 'Login/refresh-token') {
        await new Promise<void>((pronto, falhou) => {
          passarVez = pronto;
          signal?.addEventListener('abort', falhou);
        });
      }
      return usar();
    };
    Object.defineProperty(navigator, 'locks', { configurable: true, value: { request } });
  });
  afterEach(() => Reflect.deleteProperty(navigator, 'locks'));

  it('waits for its new session, and goes on with that', async () => {
    const renovada = service.refreshToken();
    await vi.waitUntil(() => passarVez);
    const daOutra = JSON.stringify(sessao('da outra aba'));
    await TestBed.inject(LocalStorageService).setItem('currentUser', daOutra);
    passarVez?.();
    await renovada;

    http.verify();
    expect(auth.currentUserValue?.token).toBe('da outra aba');
  });

  it('goes on with the old token when the other tab has long waited in vain', async () => {
    const renovada = service.refreshToken();
    await vi.waitUntil(() => passarVez);
    vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 20_000);
    passarVez?.();
    await renovada;

    http.verify();
    expect(auth.currentUserValue?.token).toBe('antigo');
  });

  it('lets no other tab begin before its own late answer is stored', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const pedirVez = vi.spyOn(navigator.locks, 'request');
    const renovada = service.refreshToken();
    await vi.waitUntil(() => passarVez);
    passarVez?.();
    const emCurso = await pedido();
    const terminou = vi.fn();
    const daRenovacao = pedirVez.mock.calls.findIndex(([nome]) => nome === 'Login/refresh-token');
    void (pedirVez.mock.results[daRenovacao]?.value as Promise<void>).then(terminou);
    await vi.advanceTimersByTimeAsync(20_000);
    await renovada;
    expect(terminou).not.toHaveBeenCalled();

    emCurso.flush({ data: sessao('novo') });
    await vi.waitUntil(() => terminou.mock.calls.length);
    vi.useRealTimers();
    expect((await service.getRefreshTokenCache())?.data?.token).toBe('novo');
  });

  it('waits for 20 seconds, and renews by itself after a minute', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const renovada = service.refreshToken();
    await vi.waitUntil(() => passarVez);
    await vi.advanceTimersByTimeAsync(20_000);
    await renovada;
    await vi.advanceTimersByTimeAsync(40_000);
    http.verify();
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    (await pedido()).flush({ data: sessao('novo') });

    await vi.waitFor(() => expect(auth.currentUserValue?.token).toBe('novo'));
  });
});

it('leaves a back end in trouble in peace after two failures, until the member tries again', async () => {
  const renovar = async () => {
    const resposta = service.refreshToken();
    (await pedido()).flush('<h1>Service Unavailable</h1>', { status: 503, statusText: '-' });
    return resposta;
  };
  await renovar();
  await renovar();
  await service.refreshToken();
  http.verify();

  TestBed.inject(NovaTentativa).tocar();
  await renovar();
});

it('logs nobody in again who has left meanwhile', async () => {
  const resposta = service.refreshToken();
  const emCurso = await pedido();
  const saida = auth.logout();
  const sso = await vi.waitFor(() => http.expectOne('/api/Configuracao/autenticacao-sso'));
  sso.flush({ data: null });
  await saida;
  expect(emCurso.cancelled).toBe(true);
  await resposta;

  expect(auth.currentUserValue).toBeNull();
  expect(await service.getRefreshTokenCache()).toBeNull();
});

it('goes on with the last answer when the phone is offline', async () => {
  await service.setRefreshTokenCache({ data: sessao('guardado') });
  online = false;

  await service.refreshToken();

  expect(auth.currentUserValue?.token).toBe('guardado');
});

it("never takes another member's answer", async () => {
  await service.setRefreshTokenCache({ data: sessao('alheio', '1') });
  online = false;
  const resposta = service.refreshToken();
  (await pedido()).error(new ProgressEvent('error'));

  await expect(resposta).rejects.toThrow();
  expect(auth.currentUserValue?.token).toBe('antigo');
});
