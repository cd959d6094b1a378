import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import type { ModalProps } from '#core/models/modal-props';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { StatusBiometria } from '../biometria-facial';
import { BiometriaFacialDezevizStoreService } from '../biometria-facial-dezeviz-store-service';
import { BiometriaFacialService } from '../biometria-facial-service';
import type { ParametrosFluxoBiometria } from '../parametros-fluxo-biometria';
import { BiometriaFacialConfirmacaoPage } from './biometria-facial-confirmacao-page';

const avancar = vi.fn();
const voltarPara = vi.fn();
const abrirNavegadorInterno = vi.fn();
const notificarBiometriaFinalizada = vi.fn();
const getStatusV2 = vi.fn();
const presentModal = vi.fn<(props: ModalProps) => void>();
const biometria = { getStatusV2, notificarBiometriaFinalizada, alguemEspera: true };

function abrir(parametros: ParametrosFluxoBiometria = {}) {
  vi.clearAllMocks();
  biometria.alguemEspera = true;
  TestBed.configureTestingModule({
    providers: [
      { provide: BiometriaFacialService, useValue: biometria },
      { provide: FolhaService, useValue: {} },
      { provide: LinkExternoService, useValue: { abrirNavegadorInterno } },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: { avancar, voltarPara } },
    ],
  });
  const fixture = TestBed.createComponent(BiometriaFacialConfirmacaoPage);
  for (const [nome, valor] of Object.entries(parametros)) {
    fixture.componentRef.setInput(nome, valor);
  }
  fixture.detectChanges();
  const pagina = fixture.nativeElement as HTMLElement;
  return {
    titulo: () => pagina.querySelector('ion-content h1')?.textContent,
    texto: () => pagina.textContent,
    tocar: async (nome: string) => {
      const botoes = [...pagina.querySelectorAll('button')];
      botoes.find(({ textContent }) => textContent.trim() === nome)!.click();
      await fixture.whenStable();
      fixture.detectChanges();
    },
  };
}

it.each([
  [true, true, 'O cadastro da sua biometria foi realizado com sucesso'],
  [true, undefined, 'Sua identificação foi realizada com sucesso'],
  [undefined, true, 'Não conseguimos realizar seu cadastro.'],
  [false, false, 'Não conseguimos realizar sua identificação'],
])('tells how it ended', (sucessoOuFracasso, isCadastro, titulo) => {
  expect(abrir({ sucessoOuFracasso, isCadastro }).titulo()).toBe(titulo);
});

const historico = '"/produtos/historico?exibirModal=true"';

it.each<[string, ParametrosFluxoBiometria, string, object]>([
  [
    'the route that was given, with its query apart',
    { rota: historico },
    '/produtos/historico',
    { isAutenticationSuccess: true, dados: { queryParams: 'exibirModal=true' } },
  ],
  [
    'the route with the data that was given',
    { rota: historico, dados: { id: 1 } },
    '/produtos/historico',
    { isAutenticationSuccess: true, dados: { id: 1 } },
  ],
  [
    'the home without a route',
    {},
    '/orbel/home',
    { isAutenticationSuccess: true, dados: { queryParams: '' } },
  ],
  [
    'a link, and the route beneath it',
    { rota: historico, linkExterno: 'https://exemplo.com.br' },
    '/produtos/historico',
    { isAutenticationSuccess: true },
  ],
])('goes on to %s', async (_, parametros, caminho, state) => {
  const { tocar } = abrir({ ...parametros, sucessoOuFracasso: true });
  await tocar('Continuar');
  expect(voltarPara).toHaveBeenCalledExactlyOnceWith(caminho, { state, replaceUrl: true });
  expect(abrirNavegadorInterno.mock.calls).toEqual(
    parametros.linkExterno ? [[parametros.linkExterno]] : [],
  );
  expect(notificarBiometriaFinalizada).toHaveBeenCalledOnce();
});

it.each([
  [false, true, 0],
  ['false', true, 0],
  // The page that waited for the face check has been closed.
  [false, false, 1],
])('leaves it to who waits for it to go on: %j, %j', async (valor, alguemEspera, vezes) => {
  const { tocar } = abrir({
    rota: historico,
    navegarAoFinalizar: valor,
    nomeFuncionalidade: 'Ver saldo',
    sucessoOuFracasso: true,
  });
  biometria.alguemEspera = alguemEspera;
  await tocar('Ver saldo');
  biometria.alguemEspera = false;
  await tocar('Ver saldo');
  expect(notificarBiometriaFinalizada).toHaveBeenCalledOnce();
  expect(voltarPara).toHaveBeenCalledTimes(vezes);
});

it.each<[StatusBiometria | null, boolean, string[]]>([
  [{ status: true }, false, ['/biometria-facial-seguros/autenticacao']],
  [{ status: false }, true, ['/biometria-facial-seguros/instrucao']],
  [{ fullfaceAvailable: false }, false, ['/biometria-facial-seguros/autenticacao']],
  [null, true, []],
])('tries again by what the back end knows: %j', async (data, isCadastro, paginas) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  getStatusV2.mockReturnValue(of({ data }));
  const { tocar } = abrir({ isCadastro, rota: historico, navegarAoFinalizar: false });
  await tocar('Tentar novamente');
  expect(avancar.mock.calls.map(([pagina]) => pagina as string)).toEqual(paginas);
  for (const [, { state }] of avancar.mock.calls) {
    expect(state).toMatchObject({ rota: historico, navegarAoFinalizar: false });
  }
});

it('goes on when the face turns out to be registered', async () => {
  getStatusV2.mockReturnValue(of({ data: { status: true } }));
  const { tocar } = abrir({ isCadastro: true });
  await tocar('Tentar novamente');
  presentModal.mock.lastCall![0].actions![0].callback!();
  expect(voltarPara).toHaveBeenCalledWith('/orbel/home', expect.anything());
});

it('says so when a code went out instead, after a refusal, and when there is no answer', async () => {
  const { texto, tocar } = abrir({ rotaErro: '"/produtos/lista"' });
  const store = TestBed.inject(BiometriaFacialDezevizStoreService);
  store.setDadosBiometricosAttemptsState('biometriaAttempts', { numeroPedido: '9' });

  vi.spyOn(console, 'warn').mockReturnValueOnce();
  getStatusV2.mockReturnValueOnce(throwError(() => new Error('500')));
  await tocar('Tentar novamente');
  expect(texto()).toContain('Verifique sua conexão');

  vi.spyOn(console, 'warn').mockReturnValueOnce();
  const recusa = { data: null, hasNotifications: true, mensagem: 'Aguarde dez minutos.' };
  getStatusV2.mockReturnValueOnce(of(recusa));
  await tocar('Tentar novamente');
  expect(texto()).toContain('Aguarde dez minutos.');

  const phoneList = ['+5511987654321', '+5521912345678'];
  getStatusV2.mockReturnValue(of({ data: { fullfaceAvailable: false, phoneList } }));
  await tocar('Tentar novamente');
  expect(getStatusV2).toHaveBeenCalledWith(false, false, '9');
  expect(texto()).toContain('11 98765-4321, 21 91234-5678');

  await tocar('Entendi');
  expect(store.getSnapshot().biometriaAttempts).toEqual({});
  expect(voltarPara).toHaveBeenCalledWith('/produtos/lista', expect.anything());
});
