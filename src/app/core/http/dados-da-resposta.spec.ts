/*
 * Runs the two waiting operators on a fake clock and checks what a page would receive, in order.
 * Each row pairs source streams with the whole sequence expected of them. Values and errors land
 * in one array, so an extra or misplaced emission fails too.
 */
import { NEVER, type Observable, map, of, throwError, timer } from 'rxjs';

import type { ApiResponse } from './api-response';
import { comAOutra, enquantoDemora } from './dados-da-resposta';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const depois = (ms: number) =>
  timer(ms).pipe(map((): ApiResponse<string[]> => ({ data: ['outro'] })));
const seu = of(['seu']);
const ambos = [['seu', 'outro'], false];

// The 15 s wait starts when the first list arrives. With lists at 16 s and 18 s it would end at 31
// s, so the second list replaces it and no partial result is seen.
it.each<[string, Observable<string[]>, Observable<ApiResponse<string[]>>, unknown[]]>([
  ['both lists when the second takes 12 s', seu, depois(12_000), [ambos]],
  ['the first list until the second comes late', seu, depois(18_000), [[['seu'], true], ambos]],
  [
    'both lists at once when both are slow',
    timer(16_000).pipe(map(() => ['seu'])),
    depois(18_000),
    [ambos],
  ],
  ['the first list when the second hangs', seu, NEVER, [[['seu'], true]]],
  [
    'the second list, however long it takes, when the first is empty',
    of([]),
    depois(90_000),
    [[['outro'], false]],
  ],
  [
    'a failure when the first is empty and the second fails',
    of([]),
    throwError(() => '500'),
    ['500'],
  ],
])('gives %s', (_, lista, outra, esperado) => {
  const vistos: unknown[] = [];
  comAOutra(lista, outra, (seus, outros) => [...seus, ...outros]).subscribe({
    next: ({ itens, falta }) => vistos.push([itens, falta]),
    error: (erro) => vistos.push(erro),
  });
  // The slowest row answers at exactly 90 s; a shorter run would miss it.
  vi.advanceTimersByTime(90_000);
  expect(vistos).toEqual(esperado);
});

it.each<[string, Observable<string>, unknown[]]>([
  [
    'the answer alone when it comes in time',
    timer(14_000).pipe(map(() => 'resposta')),
    ['resposta'],
  ],
  [
    'something in its place until a late answer comes',
    timer(18_000).pipe(map(() => 'resposta')),
    ['provisório', 'resposta'],
  ],
  ['something in its place when no answer comes', NEVER, ['provisório']],
  ['a failure at once', throwError(() => '500'), ['500']],
])('gives %s', (_, resposta, esperado) => {
  const vistos: unknown[] = [];
  enquantoDemora(resposta, 'provisório').subscribe({
    next: (valor) => vistos.push(valor),
    error: (erro) => vistos.push(erro),
  });
  vi.advanceTimersByTime(90_000);
  expect(vistos).toEqual(esperado);
});
