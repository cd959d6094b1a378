/*
 * Drives `VoltaAoAplicativo` with subjects in place of the device, the in-app browser and the
 * network, while `Retorno` and `TelaDesatualizada` are the real ones. Fake timers stand in for the
 * time away, and `avisos` records what reaches the pages.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { CacheService } from '#core/http/cache-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AvisoService } from '#core/overlays/aviso-service';
import { VoltaAoAplicativo } from './volta-ao-aplicativo';

/**
 * All tests share these subjects. `observar` stops listening when the injector is destroyed, so
 * one test's subscriptions don't answer in the next.
 */
const [pausa, retomada] = [new Subject<void>(), new Subject<void>()];
const [aberto, fechado] = [new Subject<void>(), new Subject<void>()];
const [avisos, removeGroup, mostrar] = [vi.fn(), vi.fn(), vi.fn()];
let rede: BehaviorSubject<boolean>;

beforeEach(() => {
  vi.useFakeTimers();
  // The app recognises the web view of an iPhone by this object.
  vi.stubGlobal('webkit', { messageHandlers: { bridge: {} } });
  rede = new BehaviorSubject(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: AplicativoService, useValue: { pausa, retomada } },
      { provide: NavegadorInternoService, useValue: { aberto, fechado } },
      { provide: AvisoService, useValue: { mostrar } },
      { provide: CacheService, useValue: { removeGroup } },
      {
        provide: NetworkAvaliableService,
        useValue: { getBehavior: () => rede, checarSeOnline: () => rede.value },
      },
    ],
  });
  // `observar` asks `ehIos()` only once, so the `webkit` object must be in place before this call.
  TestBed.inject(VoltaAoAplicativo).observar();
  avisos.mockReset();
  removeGroup.mockReset().mockResolvedValue(undefined);
  TestBed.inject(TelaDesatualizada).avisos.subscribe(avisos);
});

afterEach(() => vi.unstubAllGlobals());

// The limit is 120 s: 180 s and eight hours pass it, 20 s doesn't. `setSystemTime` moves
// `Date.now()` but not `performance.now()`, so the night counts only because the longer of the two
// times is taken.
it.each([
  ['minutes away', () => vi.advanceTimersByTime(180_000), 1],
  ['a night in which the phone slept', () => vi.setSystemTime(Date.now() + 8 * 3_600_000), 1],
  ['a look at a message', () => vi.advanceTimersByTime(20_000), 0],
])(
  'tells of a return after %s, once what may have changed is no longer kept',
  (_, passar, vezes) => {
    pausa.next();
    passar();
    retomada.next();
    // A second return without a new pause adds nothing, because `first()` has already ended the
    // wait.
    retomada.next();
    expect(avisos).toHaveBeenCalledTimes(vezes);
    if (vezes) expect(removeGroup).toHaveBeenCalledBefore(avisos);
  },
);

it('tells of a return from minutes in the browser that an iPhone lays over the app', () => {
  // `pausa` stays silent here, so only the browser's own pair of events can measure the absence.
  aberto.next();
  vi.advanceTimersByTime(180_000);
  fechado.next();
  expect(avisos).toHaveBeenCalledOnce();
});

it('says once what could not be loaded anew', () => {
  const { semNovidade } = TestBed.inject(Retorno);
  semNovidade.next();
  // No time has passed since the first one, so `throttleTime` drops it.
  semNovidade.next();
  expect(mostrar).toHaveBeenCalledOnce();
});

it('waits for the network, which wakes later than the app', async () => {
  pausa.next();
  vi.advanceTimersByTime(180_000);
  rede.next(false);
  retomada.next();
  // Lets pending promises run, so that a call that is merely late would still be noticed.
  await vi.advanceTimersByTimeAsync(0);
  expect(avisos).not.toHaveBeenCalled();

  rede.next(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(avisos).toHaveBeenCalledOnce();
});
