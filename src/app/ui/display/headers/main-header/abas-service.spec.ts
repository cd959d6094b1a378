/*
 * Tests how the tabs' service combines the member's products, the back end's answers and the tabs
 * stored at the last start. `criar` sets up fakes for one start, and the service itself is created
 * at the first call of `nomes`. Resetting the test bed and calling `criar` again plays the next
 * start, because local storage outlives the reset. The last test covers the other branch, in which
 * the tabs come from the platforms in the settings.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, type Observable, Subject, of, throwError } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { environment } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { plataformasBasicas } from '#core/start/plataformas-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { singular } from '../../../../../../tenants/singular';
import { AbasService } from './abas-service';

/**
 * Can be shared by all tests, since `throwError` fails anew for each subscriber.
 */
const falha = throwError(() => new Error('500'));

/**
 * By default the settings are empty and the member holds product 1, which is health. Pass null for
 * products that haven't loaded: undefined would bring back the default.
 */
function criar(
  comAba: Observable<unknown>,
  configuracaoApp: Observable<unknown> = of({}),
  produtos: number[] | null = [1],
) {
  const areas = new BehaviorSubject<number[] | undefined>(produtos ?? undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: AreasAppStoreService, useValue: { select: () => areas } },
      { provide: CmsService, useValue: { getSegmentosHome: () => falha } },
      {
        provide: ConfiguracaoService,
        useValue: {
          getConfiguracaoApp: () => configuracaoApp,
          getVerificarAbas: () => comAba,
          // Without data no line has a home with several sections, so the tabs follow
          // `getVerificarAbas` alone.
          getVerificarAbasMultiplasSecoes: () => of({ data: null }),
        },
      },
    ],
  });
  // Gives undefined while the tabs are unknown, but an empty string for an empty list.
  const nomes = () =>
    TestBed.inject(AbasService)
      .abas()
      ?.map(({ nome }) => nome)
      .join();
  return { areas, nomes };
}

it('shows an insurer’s member the products that have a tab, and at the next start at once', () => {
  expect(criar(of({ data: { saude: true } })).nomes()).toBe('Início,Saúde');
  TestBed.resetTestingModule();
  // Every request for the product lines now fails, so these names can only come from what the
  // first start stored.
  expect(criar(falha).nomes()).toBe('Início,Saúde');
});

it('shows the usual tabs, those of the member’s products first, when the back end can’t say more', () => {
  // Health has rank 1 because the member holds it. The others share rank 2 and follow their
  // `ordem`: 2, 4, 5, 6 and 9.
  expect(criar(falha).nomes()).toBe(
    'Início,Saúde,Odonto,Previdência,Vida,Residencial,Faculdade Vestra',
  );
});

it('shows the usual tabs while the answers take too long, and the right ones when they come', () => {
  // The clock must be fake before `nomes` creates the service, which starts to wait for the
  // answers at once.
  vi.useFakeTimers();
  const resposta = new Subject<unknown>();
  const { nomes } = criar(resposta, NEVER);
  expect(nomes()).toBeUndefined();
  vi.advanceTimersByTime(15_000);
  expect(nomes()).toContain('Previdência,Vida,Residencial,Faculdade Vestra');
  // The stopgap tabs aren't stored, or the next start would take them for the member's own.
  expect(localStorage.length).toBe(0);
  resposta.next({ data: { vida: true } });
  // `forkJoin` emits when its sources complete, so `next` alone would change nothing.
  resposta.complete();
  expect(nomes()).toBe('Início,Vida');
  vi.useRealTimers();
});

it.each([
  ['fail', falha],
  ['take too long', NEVER],
])('keeps the tab of the college when the settings %s', (_, configuracaoApp) => {
  vi.useFakeTimers();
  const comFaculdade = of({ data: { plataformas: [{ nome: 'Faculdade Vestra', ativo: true }] } });
  const vida = of({ data: { vida: true } });
  // This start stores the college's tab, which the second one reads as its earlier state.
  expect(criar(vida, comFaculdade).nomes()).toBe('Início,Vida,Faculdade Vestra');
  TestBed.resetTestingModule();
  const { nomes } = criar(vida, configuracaoApp);
  expect(nomes()).toBe('Início,Vida,Faculdade Vestra');
  vi.advanceTimersByTime(15_000);
  // After the wait the product lines are combined with the stored state of the college, as the
  // settings have given none.
  expect(nomes()).toBe('Início,Vida,Faculdade Vestra');
  vi.useRealTimers();
});

it('shows nothing that would move, and never the tabs of who has left', () => {
  const resposta = new Subject<unknown>();
  const { areas, nomes } = criar(resposta);
  expect(nomes()).toBeUndefined();
  // Undefined products make `switchMap` drop the running requests, so the answer below finds no
  // subscriber.
  areas.next(undefined);
  TestBed.inject(FimDeSessao).encerrar();
  resposta.next({ data: { vida: true } });
  resposta.complete();
  expect(nomes()).toBeUndefined();
});

it('keeps the places of tabs that came before the member’s products, until the next start', () => {
  const saudeEOdonto = of({ data: { saude: true, odonto: true } });
  const { areas, nomes } = criar(saudeEOdonto, undefined, null);
  expect(nomes()).toBeUndefined();
  TestBed.inject(AbasService).mostrarSemProdutos();
  // With an empty list of products all lines rank equally, and `ordem` puts Odonto (2) before
  // Saúde (3).
  expect(nomes()).toBe('Início,Odonto,Saúde');
  areas.next([1]);
  // Product 1 would now put Saúde first. That order is stored, but `manterLugares` leaves the tabs
  // on the screen where they are.
  expect(nomes()).toBe('Início,Odonto,Saúde');
  TestBed.resetTestingModule();
  expect(criar(falha).nomes()).toBe('Início,Saúde,Odonto');
});

it('keeps at the next start the order that the products gave', () => {
  const saudeEOdonto = of({ data: { saude: true, odonto: true } });
  expect(criar(saudeEOdonto).nomes()).toBe('Início,Saúde,Odonto');
  TestBed.resetTestingModule();
  // This subject never answers, so the order seen is the stored one.
  const { nomes } = criar(new Subject());
  expect(nomes()).toBe('Início,Saúde,Odonto');
});

it.each([
  ['no list', {}],
  ['an empty list', { data: { plataformas: [] } }],
])('loads the platforms of a cooperative once, for the others too: %s', async (_, resposta) => {
  // Must precede the first call of `nomes`, because the service's constructor chooses its branch
  // by the environment.
  Object.assign(environment, singular);
  const { nomes } = criar(falha, of(resposta));
  expect(nomes()).toBeUndefined();
  await vi.waitUntil(nomes);
  expect(nomes()).toBe('Serviços Vestra,Zad-Iziro');
  // The loaded platforms go into the store, and the tabs follow from the subscription to it. Other
  // readers of the store thus get them without another request.
  expect(TestBed.inject(ConfigStore).getSnapshot().plataformas).toEqual(plataformasBasicas);
});
