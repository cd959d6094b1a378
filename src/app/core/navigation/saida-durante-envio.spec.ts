/*
 * Steps a fake `performance` clock through repeated attempts to leave one page.
 */
import { TestBed } from '@angular/core/testing';

import { AvisoService } from '../overlays/aviso-service';
import { SaidaDuranteEnvio } from './saida-durante-envio';

it('says at the first step back that something is on its way, and leaves at another one', () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  const mostrar = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: AvisoService, useValue: { mostrar } }],
  });
  const saida = TestBed.runInInjectionContext(() => new SaidaDuranteEnvio());
  const voltarApos = (ms: number) => {
    vi.advanceTimersByTime(ms);
    return saida.permitir();
  };

  // The waits add up from the last notice: 0 shows it, 300 is within 800 ms, 2300 leaves, and
  // 22,300 is past 6000, so a second notice appears.
  expect([0, 300, 2000, 20_000].map(voltarApos)).toEqual([false, false, true, false]);
  expect(mostrar).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
