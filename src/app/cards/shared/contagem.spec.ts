import { contar } from './contagem';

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
  vi.setSystemTime(Date.now() + 600_000);
  vi.advanceTimersByTime(1000);
  expect(vistos).toEqual([300, 299, 298, 0, 'fim']);
});
