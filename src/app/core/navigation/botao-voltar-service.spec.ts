import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import { environment } from '#core/config/environment';
import { DispositivoService } from '#core/device/dispositivo-service';
import { ModalController } from '#core/overlays/modal-controller';
import { BotaoVoltarService } from './botao-voltar-service';
import { NavegacaoService } from './navegacao-service';

const HOME = '/orbel/home';
const AGENDAMENTOS = '/produtos/saude-seguradora-agendamentos';
const AUTORIZACOES = '/produtos/saude-seguradora-autorizacoes';
const PREVIDENCIA = '/produtos/previdencia-detalhes';

const avancar = vi.fn();
const pop = vi.fn();
const dismiss = vi.fn();
const getTop = vi.fn();
const triggerBackButton = vi.fn();

async function voltar(url: string, { tenant = 'dezeviz', usaNav = false } = {}) {
  environment.tenant = tenant;
  const acoes: ((deixarPassar: () => void) => unknown)[] = [];
  const [caminho, query] = url.split('?');
  const queryParams = Object.fromEntries(new URLSearchParams(query));
  TestBed.configureTestingModule({
    providers: [
      {
        provide: NavegacaoService,
        useValue: {
          avancar: (rota: string, opcoes?: object) => avancar(rota, opcoes),
          obterRegistros: () => ({}),
        },
      },
      { provide: NavController, useValue: { pop } },
      { provide: ModalController, useValue: { getTop, dismiss } },
      { provide: DispositivoService, useValue: { triggerBackButton } },
      { provide: Router, useValue: { url: caminho, parseUrl: () => ({ queryParams }) } },
      {
        provide: Platform,
        useValue: {
          backButton: {
            subscribeWithPriority: (_: number, acao: (typeof acoes)[number]) => acoes.push(acao),
          },
        },
      },
    ],
  });
  TestBed.inject(BotaoVoltarService).iniciar(() => usaNav);
  await acoes[0](() => acoes[1](() => undefined));
}

beforeEach(() => vi.resetAllMocks());
afterEach(() => vi.useRealTimers());

it.each<[string, { tenant?: string; usaNav?: boolean }, string, object?]>([
  ['/produtos/odonto', {}, '/orbel/product'],
  ['/guia-medico-seguros/home', {}, HOME, { replaceUrl: true }],
  ['/orbel/news', {}, HOME],
  [`${AGENDAMENTOS}?defaultHref=/x`, {}, '/produtos/saude-seguradora-atendimento-medico'],
  [AGENDAMENTOS, {}, HOME],
  ['/produtos/autorizacao-odonto', {}, '/orbel/product'],
  [AUTORIZACOES, { usaNav: true }, '/produtos/saude-seguradora'],
  ['/produtos/previdencia-detalhes/7', {}, HOME],
  ['/produtos/previdencia-extrato/7', {}, PREVIDENCIA, { queryParams: { id: 0 } }],
  [`/orbel/glossario?rota=["${AUTORIZACOES}"]`, { tenant: 'singular' }, `["${AUTORIZACOES}"]`],
])('leads from %s %j to %s', async (url, situacao, rota, opcoes) => {
  await voltar(url, situacao);
  expect(avancar).toHaveBeenCalledExactlyOnceWith(rota, opcoes);
});

it.each([
  [1, '/produtos/saude-seguradora'],
  [2, AUTORIZACOES],
])('leads from the list of authorisations of %i people to %s', async (pessoas, rota) => {
  localStorage.setItem('beneficariosAutorizacaoSaude', JSON.stringify(Array(pessoas).fill({})));
  await voltar(`${AUTORIZACOES}/lista`, { usaNav: true });
  expect(avancar).toHaveBeenCalledExactlyOnceWith(rota, undefined);
});

it.each([
  ['stays on the home', HOME, {}, []],
  ['stays on a tab of the bar', '/orbel/product', { usaNav: true }, []],
  ['goes one page back from any other', '/orbel/glossario', {}, ['pop']],
  ['goes one page back in a cooperative', '/produtos/odonto', { tenant: 'singular' }, ['pop']],
  ['leaves the press to the permissions', '/produtos/gestao-permissoes/gerenciar', {}, ['page']],
  ['closes the modal of a pension page', '/produtos/previdencia', {}, ['dismiss']],
])('%s', async (_, url, situacao, feito) => {
  getTop.mockResolvedValue({});
  await voltar(url, situacao);
  const chamadas = { pop, dismiss, page: triggerBackButton, avancar };
  const chamados = Object.entries(chamadas).filter(([, acao]) => acao.mock.calls.length);
  expect(chamados.map(([nome]) => nome)).toEqual(feito);
});

it('passes a press on as soon as Ionic listens, once', async () => {
  vi.useFakeTimers();
  // An earlier test may already have started Ionic's own listener.
  const cedo = (evento: Event) => evento.stopImmediatePropagation();
  addEventListener('ionBackButton', cedo, true);
  await voltar('/orbel/home', { tenant: 'singular' });
  document.dispatchEvent(new Event('backbutton'));
  vi.advanceTimersByTime(500);
  removeEventListener('ionBackButton', cedo, true);

  const detail = { register: () => undefined };
  const ouvir = vi.fn(() => document.dispatchEvent(new CustomEvent('ionBackButton', { detail })));
  document.addEventListener('backbutton', ouvir);
  vi.advanceTimersByTime(500);
  document.removeEventListener('backbutton', ouvir);
  expect(ouvir).toHaveBeenCalledOnce();
});
