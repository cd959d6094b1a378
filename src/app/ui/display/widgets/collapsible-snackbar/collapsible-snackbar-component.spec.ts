/*
 * Drives the component through its buttons alone, with the real `SnackbarStore` and a fake logger.
 * The log calls, the calls of `fn` and the store's content show the result of each tap.
 */
import { TestBed } from '@angular/core/testing';

import { EventLoggerService } from '#core/device/event-logger-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { CollapsibleSnackbarComponent } from './collapsible-snackbar-component';

it('shows the most urgent notice, unfolds it, runs its action and goes on to the next', () => {
  const log = vi.fn();
  const fn = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: EventLoggerService, useValue: { log } }],
  });
  const store = TestBed.inject(SnackbarStore);
  store.setSnackbar('home', [
    { id: 'outro', priority: 2, action: { label: 'Outro aviso', fn } },
    {
      id: 'pendenciaFinanceiraOdonto',
      priority: 1,
      action: { label: 'Em atraso', descriptionBottom: 'Ver boleto', fn },
    },
  ]);
  const fixture = TestBed.createComponent(CollapsibleSnackbarComponent);
  fixture.componentRef.setInput('storage', 'home');
  // Renders first, so that the button is looked up in the state left by the previous tap. Returns
  // the names of all events logged so far, not only the new one.
  const tocar = (nome: string) => {
    TestBed.tick();
    const botoes: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
    botoes.find((botao) => (botao.ariaLabel ?? botao.textContent).trim() === nome)!.click();
    return log.mock.calls.map(([evento]) => evento);
  };

  tocar('Em atraso');
  expect(tocar('Ver boleto')).toEqual([
    'click_expand_snackbar',
    'click_snackbar_pendencia_financeira_odonto',
  ]);
  expect(fn).toHaveBeenCalledOnce();
  // Still two events: closing a notice logs nothing.
  expect(tocar('Fechar aviso: Em atraso')).toHaveLength(2);
  // The closed notice stays in the store with a mark, in the order in which the notices were set.
  expect(store.getSnapshot().home?.map(({ closed }) => closed)).toEqual([undefined, true]);

  // The id `outro` has no event of its own, so the general one is logged.
  expect(tocar('Outro aviso')).toContain('click_snackbar_redirect');
  expect(fn).toHaveBeenCalledTimes(2);
});
