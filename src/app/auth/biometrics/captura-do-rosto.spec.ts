import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { CameraAoVivo } from '#core/device/camera-ao-vivo';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';
import type { ResultadoCaptura } from './biometria-facial';
import { BiometriaFacialAutenticacaoPage } from './biometria-facial-autenticacao/biometria-facial-autenticacao-page';
import { BiometriaFacialCadastroPage } from './biometria-facial-cadastro/biometria-facial-cadastro-page';
import { BiometriaFacialDezevizStoreService } from './biometria-facial-dezeviz-store-service';
import { BiometriaFacialService } from './biometria-facial-service';

const avancar = vi.fn();
const voltarPara = vi.fn();
const postar = vi.fn();
const detalhe = vi.fn();
const dismiss = vi.fn();
const evento = { app_nome: 'Vestra' };

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  let fotos = 0;
  vi.spyOn(CameraAoVivo.prototype, 'iniciar').mockResolvedValue();
  vi.spyOn(CameraAoVivo.prototype, 'fotografar').mockImplementation(() => `foto ${++fotos}`);
  TestBed.configureTestingModule({
    providers: [
      { provide: NavegacaoService, useValue: { avancar, voltarPara } },
      { provide: ModalService, useValue: { presentModal: () => Promise.resolve({ dismiss }) } },
      { provide: AuthService, useValue: { obterInformacaoDispositivo: () => evento } },
      {
        provide: BiometriaFacialService,
        useValue: { postAutenticacao: postar, postCadastro: postar },
      },
      {
        provide: SaudeSeguradoraAutorizacaoService,
        useValue: { getDetalheAutorizacao: detalhe },
      },
    ],
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function abrir(pagina: Type<unknown>) {
  const fixture = TestBed.createComponent(pagina);
  fixture.componentRef.setInput('rota', '["/produtos","lista"]');
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(500);
  fixture.detectChanges();
  const texto = () => {
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ');
  };
  const iniciar = () =>
    fixture.nativeElement.querySelector('ion-footer button').dispatchEvent(new Event('click'));
  return { fixture, texto, iniciar };
}

const resultado = (sucessoOuFracasso: boolean, isCadastro = false) => [
  '/biometria-facial-seguros/confirmacao',
  expect.objectContaining({
    replaceUrl: true,
    state: expect.objectContaining({ sucessoOuFracasso, isCadastro, navegarAoFinalizar: true }),
  }),
];

it.each([
  ['checks', BiometriaFacialAutenticacaoPage, 500, false],
  ['registers', BiometriaFacialCadastroPage, 1000, true],
])('%s a face with six pictures, and keeps the first', async (_, pagina, pausa, isCadastro) => {
  const store = TestBed.inject(BiometriaFacialDezevizStoreService);
  store.setDadosBiometricosState('biometria', { funcionalidade: 'Privacidade', photo: '' });
  const dados = { id: 7, keys: ['a'], similarity: 0.9, status: 'OK' };
  postar.mockReturnValue(of({ data: dados }));

  const { iniciar } = await abrir(pagina);
  iniciar();
  iniciar();
  await vi.advanceTimersByTimeAsync(6 * pausa - 1);
  expect(postar).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);

  const imagens = [1, 2, 3, 4, 5, 6].map((foto) => `foto ${foto}`);
  expect(postar).toHaveBeenCalledExactlyOnceWith({ imagens, evento }, true, undefined);
  expect(avancar.mock.calls).toEqual([resultado(true, isCadastro)]);
  expect(store.getSnapshot().biometria).toEqual({
    id: 7,
    keys: ['a'],
    similarity: 0.9,
    photo: 'foto 1',
  });
  expect(dismiss).toHaveBeenCalledOnce();
});

it('switches the camera off while the app is paused, and then goes on', async () => {
  const app = { pausa: new Subject<void>(), retomada: new Subject<void>() };
  TestBed.overrideProvider(AplicativoService, { useValue: app });
  postar.mockReturnValue(of({ data: null }));
  const parar = vi.spyOn(CameraAoVivo.prototype, 'parar');
  const { iniciar } = await abrir(BiometriaFacialAutenticacaoPage);
  iniciar();
  await vi.advanceTimersByTimeAsync(600);
  parar.mockClear();
  app.pausa.next();
  expect(parar).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(5000);
  expect(CameraAoVivo.prototype.fotografar).toHaveBeenCalledTimes(2);

  app.retomada.next();
  await vi.advanceTimersByTimeAsync(5000);
  expect(postar).toHaveBeenCalledOnce();
});

type Caso = [string, ResultadoCaptura | null | Error, string | undefined, object | Error | null];

it.each<Caso>([
  ['without an answer', new Error('500'), '9', null],
  ['refused', null, undefined, null],
  ['when nobody could check it', { id: 7, status: 'PARTNER_ERROR' }, undefined, null],
  ['refused for an order that still waits', null, '9', { status: 'Em análise', substatus: 7 }],
  ['refused for an order that is not found', null, '9', new Error('404')],
])('shows the failure of a face %s', async (_, resposta, numeroPedido, pedido) => {
  const { responder } = await prepararPedido(resposta, numeroPedido, pedido);
  await responder();
  expect(avancar.mock.calls).toEqual([resultado(false)]);
  expect(voltarPara).not.toHaveBeenCalled();
});

it.each([BiometriaFacialAutenticacaoPage, BiometriaFacialCadastroPage])(
  'takes no refusal for a success, whatever came with it',
  async (pagina) => {
    const data = { id: 7, similarity: 0.1, status: 'OK' };
    postar.mockReturnValue(of({ data, hasNotifications: true }));
    const { iniciar } = await abrir(pagina);
    iniciar();
    await vi.advanceTimersByTimeAsync(6000);
    expect(avancar.mock.calls).toEqual([resultado(false, pagina === BiometriaFacialCadastroPage)]);
  },
);

it.each([{ status: 'CANCELADA' }, { status: 'Negado' }, { status: 'Em análise', substatus: 5 }])(
  'goes back to the orders when the one in question is over: %j',
  async (pedido) => {
    const { responder } = await prepararPedido(null, '9', pedido);
    await responder();
    expect(avancar).not.toHaveBeenCalled();
    expect(voltarPara).toHaveBeenCalledExactlyOnceWith(
      '/produtos/lista',
      expect.objectContaining({ state: { isAutenticationSuccess: false } }),
    );
  },
);

it.each([
  [['+5511987654321', '+5521912345678'], '(11) 98765-4321 e (21) 91234-5678'],
  [['+551134567890', '<b>x</b>'], '+551134567890 e <b>x</b>'],
  [null, 'Enviamos um código para você Entendi'],
])('says to which phones a code went instead: %j', async (phoneList, texto) => {
  const resposta = { status: 'PARTNER_ERROR', phoneList };
  const { responder, tela } = await prepararPedido(resposta, '9', null);
  await responder();
  expect(tela()).toContain(texto);
  expect(avancar).not.toHaveBeenCalled();
});

it.each(['covered', 'closed'])('sends and opens nothing once the page is %s', async (fim) => {
  postar.mockReturnValue(of({ data: { id: 7 } }));
  const { fixture, iniciar } = await abrir(BiometriaFacialAutenticacaoPage);
  iniciar();
  await vi.advanceTimersByTimeAsync(1100);
  if (fim === 'closed') fixture.destroy();
  else (fixture.componentInstance as BiometriaFacialAutenticacaoPage).ionViewWillLeave();
  await vi.advanceTimersByTimeAsync(5000);
  expect(CameraAoVivo.prototype.fotografar).toHaveBeenCalledTimes(3);
  expect(postar).not.toHaveBeenCalled();
  expect(avancar).not.toHaveBeenCalled();
});

it('offers another try when the camera does not start', async () => {
  vi.mocked(CameraAoVivo.prototype.iniciar).mockRejectedValueOnce(new Error('Permission denied'));
  vi.spyOn(console, 'warn').mockReturnValue();
  const { texto, iniciar } = await abrir(BiometriaFacialAutenticacaoPage);
  expect(texto()).toContain('Não conseguimos abrir a câmera');
  iniciar();
  await vi.advanceTimersByTimeAsync(500);
  expect(texto()).toContain('Iniciar reconhecimento');
});

async function prepararPedido(
  resposta: ResultadoCaptura | null | Error,
  numeroPedido: string | undefined,
  pedido: object | null,
) {
  const emitir = (valor: object | null) =>
    valor instanceof Error ? throwError(() => valor) : of({ data: valor });
  vi.spyOn(console, 'warn').mockReturnValue();
  postar.mockReturnValue(emitir(resposta));
  detalhe.mockReturnValue(emitir(pedido));
  TestBed.inject(BiometriaFacialDezevizStoreService).setDadosBiometricosAttemptsState(
    'biometriaAttempts',
    { numeroPedido },
  );
  const { texto, iniciar } = await abrir(BiometriaFacialAutenticacaoPage);
  return {
    tela: texto,
    responder: async () => {
      iniciar();
      await vi.advanceTimersByTimeAsync(3000);
    },
  };
}
