/*
 * Checks the snackbar against the real `SnackbarStore`: the tests put notices into the store, open
 * a bar for a page and read the text it shows. Closing goes through the bar's own button, so a
 * click runs `fechar` and writes the list back to the store. A change in the store shows only
 * after the next rendering, which `aviso` does before it reads.
 */
import { TestBed } from '@angular/core/testing';

import type { SnackbarItem } from '#core/overlays/snackbar-item';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { SnackbarComponent } from './snackbar-component';

describe('SnackbarComponent', () => {
  const abrir = (storage: 'home' | 'saude') => {
    const fixture = TestBed.createComponent(SnackbarComponent);
    fixture.componentRef.setInput('storage', storage);
    const barra: HTMLElement = fixture.nativeElement;
    return {
      barra,
      aviso: () => {
        // `toObservable` delivers the page from an effect, so the list arrives and is drawn only
        // after a tick.
        TestBed.tick();
        return barra.querySelector('strong')?.textContent ?? null;
      },
      fechar: () => barra.querySelector<HTMLElement>('.ui-icon-button')!.click(),
    };
  };
  const item = (id: string, priority: number): SnackbarItem => ({
    id,
    priority,
    action: { label: id },
  });

  it('shows the most urgent notice, then the next, then nothing', () => {
    const store = TestBed.inject(SnackbarStore);
    const home = abrir('home');
    // The lower number is the more urgent one: 0 comes before 5, although 5 stands first in the
    // list.
    store.setSnackbar('home', [item('cinco', 5), item('zero', 0)]);
    expect(home.aviso()).toBe('zero');
    home.fechar();
    expect(home.aviso()).toBe('cinco');
    home.fechar();
    expect(home.aviso()).toBeNull();
  });

  it('keeps taps from the page that it lies on', () => {
    TestBed.inject(SnackbarStore).setSnackbar('home', [item('um', 0), item('dois', 5)]);
    const home = abrir('home');
    // Draws the bar; before that there is no `strong` and no button to click.
    home.aviso();
    const pagina = document.createElement('div');
    const tocada = vi.fn();
    pagina.addEventListener('click', tocada);
    pagina.append(home.barra);
    home.barra.querySelector('strong')!.click();
    home.fechar();
    expect(tocada).not.toHaveBeenCalled();
  });

  it('forgets on every page what is taken away, and all of it with the session', () => {
    const store = TestBed.inject(SnackbarStore);
    const { cartaoBloqueado, avaliacaoApp } = store.snackbars;
    const [home, saude] = [abrir('home'), abrir('saude')];
    for (const pagina of ['home', 'saude'] as const) {
      store.addSnackbar(cartaoBloqueado, false, pagina);
      store.addSnackbar(avaliacaoApp, false, pagina);
    }
    store.rmSnackbarFromAllPages(cartaoBloqueado);
    expect([home.aviso(), saude.aviso()]).toEqual(['Avalie o aplicativo', 'Avalie o aplicativo']);

    home.fechar();
    TestBed.inject(FimDeSessao).encerrar();
    expect(saude.aviso()).toBeNull();
    // Read anew from the store, as closing the notice on `home` has set `closed` on the item that
    // was shown there.
    store.addSnackbar(store.snackbars.avaliacaoApp);
    expect(home.aviso()).toBe('Avalie o aplicativo');
  });
});
