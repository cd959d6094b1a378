/*
 * Drives the reveal of unseen messages with fake timers and a stub service whose two pages hold
 * "b", "a" and then "c".
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { CoachService } from '../../coach-service';
import { MensagensNovas } from './mensagens-novas';

afterEach(() => vi.useRealTimers());

it('reveals each unseen message once, oldest first, and none while the member is away', () => {
  vi.useFakeTimers();
  const pagina = (ids: string[], proximaPagina = '') =>
    of({ data: { resultados: ids.map((id) => ({ id })), proximaPagina } });
  const coach = {
    getMensagens: () => pagina(['b', 'a'], 'mais'),
    getProximaMensagem: () => pagina(['c']),
  };
  TestBed.configureTestingModule({ providers: [{ provide: CoachService, useValue: coach }] });
  const novas = TestBed.runInInjectionContext(() => new MensagensNovas());
  const depoisDe = (ms: number) => {
    vi.advanceTimersByTime(ms);
    return novas
      .reveladas()
      .map(({ id }) => id)
      .join('');
  };

  novas.verificar();
  // Must change nothing: the pause begun by the first call is still running.
  novas.verificar();
  expect(depoisDe(5000)).toBe('a');
  novas.pausar();
  expect(depoisDe(60_000)).toBe('a');
  novas.verificar();
  // "b" was left waiting by the pause and takes 5 seconds; then the second page is read and "c"
  // takes 5 more.
  expect(depoisDe(10_000)).toBe('abc');
  novas.verificar();
  // Both pages are read again here, but their ids are already known.
  expect(depoisDe(60_000)).toBe('abc');
  expect(novas.digitando()).toBe(false);
});
