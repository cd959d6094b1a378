/*
 * Checks what starting the app sets going: a log-in fetches the tabs once, also after an offline
 * start, and the first tab opens only for a member who is at home. iniciar configures the stubs
 * and starts InicioService; entrar then logs a member in and leads them to a page. The tests steer
 * each run through the subjects currentUser and rede and through the answer of getConfiguracaoApp.
 * iniciar creates these anew, so it has to come first in each test.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { BehaviorSubject, EMPTY, Subject, of } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import type { ConfiguracaoApp } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { ForcarAtualizarAppService } from './forcar-atualizar-app-service';
import { InicioService } from './inicio-service';

/**
 * The route is JSON text here, as in the settings answer. The store is expected to hold it as a
 * list.
 */
const aba = (tipo: TipoPlataforma, ordem: number, ativo = true) =>
  ({ tipo, nome: '', icone: '', ordem, ativo, rota: '["/zad-iziro", "home"]' }) as const;
const usuario = { token: 'x', usuario: { cpf: '1' } };
const abrirComoRaiz = vi.fn();
const getConfiguracaoApp = vi.fn();
let currentUser: BehaviorSubject<typeof usuario | null>;
let rede: BehaviorSubject<boolean>;

function iniciar(plataformas: ConfiguracaoApp['plataformas'], online = true): void {
  currentUser = new BehaviorSubject<typeof usuario | null>(null);
  rede = new BehaviorSubject(online);
  // The request only goes out at log-in, so a test can still swap this answer after iniciar.
  getConfiguracaoApp.mockReset().mockReturnValue(of({ data: { plataformas } }));
  abrirComoRaiz.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: AuthService, useValue: { currentUser, currentUserValue: null } },
      { provide: AplicativoService, useValue: { links: EMPTY, pausa: EMPTY, retomada: EMPTY } },
      { provide: ForcarAtualizarAppService, useValue: { atualizarApp: vi.fn() } },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      {
        provide: NetworkAvaliableService,
        useValue: { checarSeOnline: () => rede.value, getBehavior: () => rede },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          navegacaoIniciada: false,
          // Without switches in the list, the start returns before it reads the app's version or
          // removes stored answers.
          obterConfiguracaoApp: () => of({ data: [] }),
          chaveLigada: () => of(false),
          getConfiguracaoApp,
        },
      },
    ],
  });
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  TestBed.inject(InicioService).iniciar();
}

/**
 * The log-in comes first, so with a network the tabs are already requested when the page opens.
 */
async function entrar(pagina = '/orbel/home'): Promise<void> {
  currentUser.next(usuario);
  TestBed.inject(PaginaPedida).entrar(usuario.usuario.cpf);
  await TestBed.inject(Router).navigateByUrl(pagina);
}

// In the first case the tab of order 1 is inactive, so order 2 comes first, although order 3
// precedes it in the list. In the second an active Servicos tab leads, and nothing is opened. With
// null the store still ends up with tabs, which the wait below relies on.
it.each<[string, Plataforma['rota'][], ConfiguracaoApp['plataformas']]>([
  [
    'opens the first tab that is active',
    [['/zad-iziro', 'home']],
    [
      aba(TipoPlataforma.Servicos, 1, false),
      aba(TipoPlataforma.Saude, 3),
      aba(TipoPlataforma.BemEstar, 2),
    ],
  ],
  ['stays at home', [], [aba(TipoPlataforma.Servicos, 1), aba(TipoPlataforma.BemEstar, 2)]],
  ['stays at home without tabs', [], null],
])('%s', async (_, rotas, plataformas) => {
  iniciar(plataformas);
  await entrar();

  await vi.waitFor(() =>
    expect(TestBed.inject(ConfigStore).getSnapshot().plataformas?.at(-1)?.rota).toEqual([
      '/zad-iziro',
      'home',
    ]),
  );
  // The route is passed as one argument, so each expected route is wrapped in a list of arguments.
  expect(abrirComoRaiz.mock.calls).toEqual(rotas.map((rota) => [rota]));
});

// The first log-in sets navegacaoIniciada, which filters out the renewed token. Clearing the flag
// by hand stands for the end of the session, so the third emission makes the second request.
it('follows a log-in once, and each new one', () => {
  iniciar([]);
  currentUser.next(usuario);
  currentUser.next({ ...usuario, token: 'renovado' });
  expect(getConfiguracaoApp).toHaveBeenCalledOnce();

  TestBed.inject(ConfiguracaoService).navegacaoIniciada = false;
  currentUser.next(usuario);

  expect(getConfiguracaoApp).toHaveBeenCalledTimes(2);
});

it('follows the log-in of a phone that started offline once it has a network', () => {
  iniciar([], false);
  currentUser.next(usuario);
  expect(getConfiguracaoApp).not.toHaveBeenCalled();

  // The first true ends the wait for a network. The loss and return after it must not cause
  // another request.
  rede.next(true);
  rede.next(false);
  rede.next(true);

  expect(getConfiguracaoApp).toHaveBeenCalledOnce();
});

it.each([
  ['/orbel/home', 1],
  ['/orbel/configuracao', 0],
])('late tabs find a member on %s: opens the first one %i times', async (pagina, vezes) => {
  iniciar([]);
  const resposta = new Subject();
  // This answer stays open until the page is reached, so the tabs arrive after the member.
  getConfiguracaoApp.mockReturnValue(resposta);
  await entrar(pagina);

  resposta.next({ data: { plataformas: [aba(TipoPlataforma.BemEstar, 1)] } });

  // A call that must not come can't be waited for, so let the pending promises finish before
  // counting.
  await new Promise((pronto) => setTimeout(pronto));
  expect(abrirComoRaiz).toHaveBeenCalledTimes(vezes);
});

it('leads nobody to the first tab of a member who left before reaching the home', async () => {
  iniciar([aba(TipoPlataforma.BemEstar, 1)]);
  currentUser.next(usuario);
  // The tabs must be in before the session ends, while no page has been reached yet. Otherwise no
  // first tab would be waiting when the next log-in arrives at the home.
  await vi.waitFor(() =>
    expect(TestBed.inject(ConfigStore).getSnapshot().plataformas).toBeDefined(),
  );

  TestBed.inject(FimDeSessao).encerrar();
  await entrar();

  await new Promise((pronto) => setTimeout(pronto));
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});

it.each<[string, Plataforma[], number]>([
  ['those of the last time', [{ ...aba(TipoPlataforma.Saude, 1), rota: [] }], 1],
  ['the basic ones where none are known', [], 2],
])('shows %s when the tabs cannot be read', async (_, plataformas, quantas) => {
  // Keeps the expected error out of the test output, and its call tells below that the failure was
  // handled.
  const relato = vi.spyOn(console, 'error').mockReturnValue();
  iniciar([]);
  getConfiguracaoApp.mockReturnValue(of({ data: null, hasNotifications: true }));
  const store = TestBed.inject(ConfigStore);
  store.setState({ plataformas });

  await entrar();

  await vi.waitFor(() => expect(relato).toHaveBeenCalled());
  expect(store.getSnapshot().plataformas).toHaveLength(quantas);
  relato.mockRestore();
});

it.each<[string, string | null, string[]]>([
  ['no route', null, []],
  ['an empty one', ' ', []],
  ['a query', '["/zad-iziro", "home?aba=2"]', ['/zad-iziro', 'home?aba=2']],
])('keeps the other tabs beside one with %s', async (_, rota, lida) => {
  const com = { ...aba(TipoPlataforma.BemEstar, 1), rota };
  iniciar([com, aba(TipoPlataforma.Saude, 2)]);
  await entrar();

  await vi.waitFor(() =>
    expect(
      TestBed.inject(ConfigStore)
        .getSnapshot()
        .plataformas?.map(({ rota }) => rota),
    ).toEqual([lida, ['/zad-iziro', 'home']]),
  );
  // A tab with an empty route is passed over, and the second one opens instead.
  expect(abrirComoRaiz).toHaveBeenCalledExactlyOnceWith(
    lida.length ? lida : ['/zad-iziro', 'home'],
  );
});
