import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, EMPTY, of } from 'rxjs';

import { AplicativoService } from '../device/aplicativo-service';
import { NetworkAvaliableService } from '../http/network-avaliable-service';
import type { Plataforma } from '../models/plataforma';
import { TipoPlataforma } from '../models/tipo-plataforma';
import { NavegacaoService } from '../navigation/navegacao-service';
import { AuthService } from '../session/auth-service';
import { ConfigStore } from './config-store';
import type { ConfiguracaoApp } from './configuracao';
import { ConfiguracaoService } from './configuracao-service';
import { ForcarAtualizarAppService } from './forcar-atualizar-app-service';
import { InicioService } from './inicio-service';

const aba = (tipo: TipoPlataforma, ordem: number, ativo = true) =>
  ({ tipo, nome: '', icone: '', ordem, ativo, rota: '["/zad-iziro", "home"]' }) as const;
const usuario = { token: 'x', usuario: { cpf: '1' } };
const abrirComoRaiz = vi.fn();
const getConfiguracaoApp = vi.fn();
let currentUser: BehaviorSubject<typeof usuario | null>;

function iniciar(plataformas: ConfiguracaoApp['plataformas'], online = true): void {
  currentUser = new BehaviorSubject<typeof usuario | null>(null);
  getConfiguracaoApp.mockReset().mockReturnValue(of({ data: { plataformas } }));
  abrirComoRaiz.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { currentUser, currentUserValue: null } },
      { provide: AplicativoService, useValue: { links: EMPTY, pausa: EMPTY, retomada: EMPTY } },
      { provide: ForcarAtualizarAppService, useValue: { atualizarApp: vi.fn() } },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      { provide: NetworkAvaliableService, useValue: { checarSeOnline: () => online } },
      {
        provide: ConfiguracaoService,
        useValue: {
          navegacaoIniciada: false,
          obterConfiguracaoApp: () => of({ data: [] }),
          getConfiguracaoApp,
        },
      },
    ],
  });
  TestBed.inject(InicioService).iniciar();
}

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
  currentUser.next(usuario);

  await vi.waitFor(() =>
    expect(TestBed.inject(ConfigStore).getSnapshot().plataformas?.at(-1)?.rota).toEqual([
      '/zad-iziro',
      'home',
    ]),
  );
  expect(abrirComoRaiz.mock.calls).toEqual(rotas.map((rota) => [rota]));
});

it('follows a log-in once, and each new one', () => {
  iniciar([]);
  currentUser.next(usuario);
  currentUser.next({ ...usuario, token: 'renovado' });
  expect(getConfiguracaoApp).toHaveBeenCalledOnce();

  TestBed.inject(ConfiguracaoService).navegacaoIniciada = false;
  currentUser.next(usuario);

  expect(getConfiguracaoApp).toHaveBeenCalledTimes(2);
});

it('asks for nothing after a log-in when the phone was offline at the start', () => {
  iniciar([], false);
  currentUser.next(usuario);

  expect(getConfiguracaoApp).not.toHaveBeenCalled();
});
