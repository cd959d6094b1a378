import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { VoltaAoAplicativo } from './volta-ao-aplicativo';

const [pausa, retomada] = [new Subject<void>(), new Subject<void>()];
const demorada = vi.fn();
let rede: BehaviorSubject<boolean>;

beforeEach(() => {
  vi.useFakeTimers();
  rede = new BehaviorSubject(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: AplicativoService, useValue: { pausa, retomada } },
      {
        provide: NetworkAvaliableService,
        useValue: { getBehavior: () => rede, checarSeOnline: () => rede.value },
      },
    ],
  });
  const volta = TestBed.inject(VoltaAoAplicativo);
  volta.observar();
  demorada.mockReset();
  volta.demorada.subscribe(demorada);
});

it.each([
  ['minutes away', () => vi.advanceTimersByTime(180_000), 1],
  ['a night in which the phone slept', () => vi.setSystemTime(Date.now() + 8 * 3_600_000), 1],
  ['a look at a message', () => vi.advanceTimersByTime(20_000), 0],
])('tells of a return after %s', (_, passar, vezes) => {
  pausa.next();
  passar();
  retomada.next();
  retomada.next();
  expect(demorada).toHaveBeenCalledTimes(vezes);
});

it('waits for the network, which wakes later than the app', () => {
  pausa.next();
  vi.advanceTimersByTime(180_000);
  rede.next(false);
  retomada.next();
  expect(demorada).not.toHaveBeenCalled();

  rede.next(true);
  expect(demorada).toHaveBeenCalledOnce();
});
