/*
 * Shows toasts through `ToastDezevizService` and reads them from the document, with a clock that
 * moves only when told to. `depois` advances that clock, renders and returns the texts still on
 * the screen. It looks at the whole document, so no test may leave a toast behind.
 */
import { TestBed } from '@angular/core/testing';

import { CARREGAR_TOAST } from '#core/overlays/toast-dezeviz';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { carregarToast } from '#ui/overlays';

describe('toasts', () => {
  let toast: ToastDezevizService;

  beforeEach(async () => {
    await carregarToast();
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [{ provide: CARREGAR_TOAST, useValue: carregarToast }],
    });
    toast = TestBed.inject(ToastDezevizService);
  });

  afterEach(() => {
    // Lets leftover toasts such as 'fica' run out; the next test would find them in the document.
    vi.runAllTimers();
    vi.useRealTimers();
  });

  /** The texts of the toasts on the screen after `ms` milliseconds. */
  const depois = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
    return [...document.querySelectorAll('toast-dezeviz')].map((el) => el.textContent.trim());
  };

  it('stay five seconds, or as long as they are told', async () => {
    toast.showToast({ title: 'Download concluído' });
    toast.showToast({ title: 'Copiado', duration: 2000 });
    expect(await depois(1990)).toEqual(['Download concluído', 'Copiado']);
    // 1990 + 20 = 2010 ms, just past the 2000 of 'Copiado'; 3000 more make 5010, past the default
    // five seconds.
    expect(await depois(20)).toEqual(['Download concluído']);
    expect(await depois(3000)).toEqual([]);
  });

  it('stay for as long as their words take', async () => {
    toast.showToast({ title: 'Não salvou', description: 'palavra '.repeat(20), duration: 2000 });
    // The given 2000 ms are only a lower bound: 20 words of description keep the toast beyond ten
    // seconds.
    expect(await depois(10_000)).toHaveLength(1);
    expect(await depois(10_000)).toEqual([]);
  });

  it('take the place of the last one when they are to', async () => {
    toast.showToastRef({ title: 'um', delay: 2000 });
    toast.showToastRef({ title: 'dois', delay: 2000 });
    expect(await depois(1000)).toEqual(['dois']);
    toast.showToastRef({ title: 'três', delay: 2000 });
    // 2900 ms in all: the 2000 of 'dois' are over, yet its timer must not take away 'três', which
    // has 100 ms left.
    expect(await depois(1900)).toEqual(['três']);
    toast.dismiss();
    expect(await depois(0)).toEqual([]);
  });

  it('can be tapped, and close then only when asked', async () => {
    const tocados: string[] = [];
    toast.showToast({ title: 'fica', function: () => tocados.push('fica') });
    toast.showToast({ title: 'fecha', function: () => tocados.push('fecha'), clickClose: true });
    await depois(0);
    document.querySelectorAll<HTMLElement>('toast-dezeviz button').forEach((el) => el.click());
    expect(tocados).toEqual(['fica', 'fecha']);
    // No time has passed, so 'fecha' went because of the tap.
    expect(await depois(0)).toEqual(['fica']);
  });
});
