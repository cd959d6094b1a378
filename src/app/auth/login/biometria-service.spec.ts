/*
 * Follows biometric log-in from enrolment to the signed token, with the phone, its storage, the
 * dialogs and the session replaced by stubs. Enrolment goes through the HTTP testing back end, and
 * the public key sent there later verifies the token's signature. The `BIOMETRIA` flag is read
 * from the storage service to see whether the phone still counts as enrolled. The stubs share
 * variables that `beforeEach` sets anew, and a test changes them before it calls the service.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ImpressaoDigitalService } from '#core/device/impressao-digital-service';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { deBase64 } from '#core/storage/cripto-service';
import { BiometriaService } from './biometria-service';

const verificar = vi.fn();
const getProtegido = vi.fn();
const setProtegido = vi.fn();
const loginComBiometria = vi.fn();
const abrirComoRaiz = vi.fn();
const showModalError = vi.fn();
const mostrar = vi.fn();
const configuracao = vi.fn();
/**
 * What the ordinary part of the secure storage holds, by name. The stubs read this variable at
 * each call, so the new object made before each test is the one they use.
 */
let seguro: Record<string, string>;
/** What the phone's secure storage returns only after it has recognised its owner. */
let protegido: Record<string, string>;
let resposta: 'Cancelar' | 'Confirmar';
let service: BiometriaService;

beforeEach(() => {
  // Also drops the implementations and return values, so those that the tests share have to be set
  // again below.
  vi.resetAllMocks();
  seguro = {};
  protegido = {};
  resposta = 'Confirmar';
  getProtegido.mockImplementation(async (_: string, nome: string) => protegido[nome] ?? null);
  setProtegido.mockImplementation(
    async (_: string, nome: string, valor: string) => void (protegido[nome] = valor),
  );
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      {
        provide: AuthService,
        useValue: { currentUserValue: { usuario: { cpf: '52998224725' } }, loginComBiometria },
      },
      { provide: AvisoService, useValue: { mostrar } },
      { provide: ConfiguracaoService, useValue: { obterConfiguracaoApp: configuracao } },
      {
        provide: ImpressaoDigitalService,
        useValue: { disponivel: () => Promise.resolve(true), verificar },
      },
      {
        provide: ModalService,
        useValue: {
          showModalError,
          // Presses the button named by `resposta` as soon as the dialog is shown. The variable is
          // read at that moment, so a test can still change the answer after the service has been
          // created.
          presentModal: ({ actions }: ModalProps) => {
            actions?.find(({ label }) => label === resposta)?.callback?.();
            return Promise.resolve({ onDidDismiss: () => Promise.resolve() });
          },
        },
      },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      {
        provide: ArmazenamentoSeguroService,
        useValue: {
          get: (_: string, nome: string) => Promise.resolve(seguro[nome] ?? null),
          set: async (_: string, nome: string, valor: string) => void (seguro[nome] = valor),
          getProtegido,
          setProtegido,
        },
      },
    ],
  });
  service = TestBed.inject(BiometriaService);
});

const guardado = () => TestBed.inject(ArmazenamentoService).get('BIOMETRIA');

/**
 * Enrols the phone, with `data` as the back end's verdict, and returns the body that was sent. The
 * enrolment is not awaited at first, because it ends only after the reply given here.
 */
async function cadastrar(data: boolean): Promise<{ publicKey: string }> {
  const cadastro = service.habilitarBiometria();
  const http = TestBed.inject(HttpTestingController);
  // `expectOne` throws until the request is there, so it is retried for up to 5000 ms while the
  // enrolment does its asynchronous work.
  const pedido = await vi.waitFor(() => http.expectOne('/api/Login/cadastrar-biometria'), 5000);
  pedido.flush({ data });
  expect(await cadastro).toBe(data);
  return pedido.request.body as { publicKey: string };
}

// The setting comes as text, and 'false' would be truthy as a string, so only 'true' may count. A
// tenant without the setting has no biometric log-in.
it.each([
  [[{ chave: 'autenticacaoBiometrica', valor: 'true' }], true],
  [[{ chave: 'autenticacaoBiometrica', valor: 'false' }], false],
  [[], false],
])('is there when the tenant wants it: %j', async (data, disponivel) => {
  configuracao.mockReturnValue(of({ data }));
  expect(await service.biometriaDisponivel()).toBe(disponivel);
});

it('logs in with a token that the enrolled key has signed', async () => {
  const { publicKey } = await cadastrar(true);
  expect(await guardado()).toBe(true);
  loginComBiometria.mockReturnValue(of({ data: { token: 'x' } }));

  await service.loginBiometria();

  const [cpf, token] = loginComBiometria.mock.calls[0] as string[];
  const [cabecalho, claims, assinatura] = token.split('.');
  // Turns the URL alphabet back into that of ordinary Base64 before decoding.
  const abrir = (parte: string) => deBase64(parte.replace(/-/g, '+').replace(/_/g, '/'));
  // `iat` depends on the clock, so it is taken out and the other times are checked against it: an
  // `iat` of 1000 needs an `nbf` of 1000 and an `exp` of 4600, one hour later.
  const { iat, ...outros } = JSON.parse(new TextDecoder().decode(abrir(claims)));
  expect([cpf, outros]).toEqual([
    '52998224725',
    { iss: 'Vestra', nbf: iat, exp: iat + 3600, aud: 'appAudience', unique_name: '52998224725' },
  ]);
  // Takes just the public parts of the RSA key, since other fields, such as `key_ops`, could
  // conflict with the use asked for in `importKey`.
  const { kty, n, e } = JSON.parse(publicKey) as JsonWebKey;
  const rs256 = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  const chave = await crypto.subtle.importKey('jwk', { kty, n, e }, rs256, false, ['verify']);
  // The signature covers the encoded header and claims joined by the dot, as they stand in the
  // token, not the decoded JSON.
  const assinado = new TextEncoder().encode(`${cabecalho}.${claims}`);
  expect(await crypto.subtle.verify(rs256.name, chave, abrir(assinatura), assinado)).toBe(true);
  expect(abrirComoRaiz).toHaveBeenCalledWith('/');
});

it('remembers that the back end has refused the phone', async () => {
  await cadastrar(false);
  expect(mostrar).toHaveBeenCalledWith('Erro no cadastro da biometria.', 5000, 'danger');
  expect(await guardado()).toBe(false);

  // Sets the flag back by hand, so that the false expected below can come only from the refused
  // log-in and not from the refused enrolment.
  await TestBed.inject(ArmazenamentoService).set('BIOMETRIA', true);
  loginComBiometria.mockReturnValue(of({ data: null, hasNotifications: true }));
  await service.loginBiometria();
  expect(await guardado()).toBe(false);
  // The token's times are set on the phone, so a wrong clock can be the reason for a refusal.
  expect(mostrar.mock.lastCall?.[0]).toContain('Confira a data e a hora do celular');
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});

// Each row breaks another step of the enrolment: the question, the check of the finger, and the
// protected storage.
it.each([
  ['the member declines', () => (resposta = 'Cancelar')],
  ['the finger is not recognised', () => verificar.mockRejectedValue(new Error('10'))],
  ['the phone cannot protect it', () => setProtegido.mockRejectedValue(new Error('Failed'))],
])('makes no key when %s', async (_, recusar) => {
  recusar();
  expect(await service.habilitarBiometria()).toBeUndefined();
  // Nothing may be left half stored. The stub has no way to remove a value, so when the protected
  // write fails, nothing may have been written with `set` before it.
  expect({ ...seguro, ...protegido }).toEqual({});
});

// Both reasons stop the log-in, but a member who cancelled knows why, so only 'recusado' shows a
// notice. Neither opens the error window.
it.each([
  ['recusado', 1],
  ['cancelado', 0],
] as const)(
  'says why the log-in stops only to whom the phone did not know: %s',
  async (motivo, avisos) => {
    getProtegido.mockRejectedValue(new ErroDispositivo(motivo, 'Too many failed attempts'));
    await service.loginBiometria();
    expect(mostrar).toHaveBeenCalledTimes(avisos);
    expect(showModalError).not.toHaveBeenCalled();
  },
);

it('says where to enrol when the phone has no key, and nothing more when the request fails', async () => {
  // The flag says enrolled while both stores are empty, so the log-in finds no key and must
  // correct the flag without calling the back end.
  await TestBed.inject(ArmazenamentoService).set('BIOMETRIA', true);
  await service.loginBiometria();
  expect(await guardado()).toBe(false);
  expect(showModalError.mock.calls[0][1]).toBe('Biometria ainda sem acesso');
  expect(loginComBiometria).not.toHaveBeenCalled();

  await cadastrar(true);
  loginComBiometria.mockReturnValue(throwError(() => new Error('500')));
  await service.loginBiometria();
  // A failed request is no refusal: the flag stays true, and the one error window counted is that
  // of the first half.
  expect([await guardado(), showModalError.mock.calls.length]).toEqual([true, 1]);
});
