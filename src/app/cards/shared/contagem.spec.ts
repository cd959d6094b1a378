/*
 * Tests the countdown of a token and its renewal with fake timers, so that minutes pass at once.
 * Each test subscribes first and then moves the time, because the timers start only on
 * subscription.
 */
import { defer, of } from 'rxjs';

import { contar, renovar } from './contagem';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it.each([null, undefined, 0])(
  'asks for no new token when one comes with a validity of %j',
  (validade) => {
    let acabou = false;
    contar({ codigo: '42', validade: validade as number }).subscribe({
      complete: () => (acabou = true),
    });
    vi.advanceTimersByTime(5000);
    expect(acabou).toBe(false);
  },
);

it('counts a token down by the clock, so that it is over after the phone has slept', () => {
  const vistos: (number | 'fim')[] = [];
  contar({ codigo: '42', validade: 300 }).subscribe({
    next: ({ validade }) => vistos.push(validade),
    complete: () => vistos.push('fim'),
  });
  vi.advanceTimersByTime(2000);
  // Moves the clock by ten minutes without firing a timer, as sleep does. The next tick finds the
  // time long past, emits 0 and completes.
  vi.setSystemTime(Date.now() + 600_000);
  vi.advanceTimersByTime(1000);
  expect(vistos).toEqual([300, 299, 298, 0, 'fim']);
});

it.each([
  ['replaces a token that comes in its last second', [0, 300], 2],
  ['asks for no third one when the second has no time left either', [0, 0, 0], 2],
  ['replaces a token that has expired', [3, 300], 2],
])('%s', (_, validades, pedidos) => {
  let pedido = 0;
  // `defer` runs again for each subscription, so `pedido` counts the requests. With [3, 300] the
  // first token ends after about four seconds, and the second outlasts the minute.
  const token = defer(() => of({ codigo: '42', validade: validades[pedido++] ?? 0 }));
  renovar(token).subscribe();
  vi.advanceTimersByTime(60_000);
  expect(pedido).toBe(pedidos);
});
