/*
 * Opens real Ionic popovers through the service, without animation, and reads from the document
 * which of them are there.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';

import { PopoverService } from '#ui/overlays/popover-service';

it('opens once, closes after an entry ran, but neither for one that does nothing nor what an entry opens', async () => {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular({ useSetInputAPI: true, animated: false })],
  });
  const popoverService = TestBed.inject(PopoverService);
  const evento = new MouseEvent('click');
  const explicar = vi.fn(() =>
    popoverService.abrirExplicacao({ description: 'Porque sim' }, evento),
  );
  const acoes = [{ label: 'Nada' }, { label: 'Ajuda', fn: explicar }];
  // Two calls with no wait between them, like a double tap.
  await Promise.all([1, 2].map(() => popoverService.abrirAcoes(acoes, evento)));
  const [nada, ajuda] = document.querySelectorAll<HTMLElement>('popover-actions button');
  const abertos = () =>
    [...document.querySelectorAll('ion-popover')].map((popover) => popover.textContent.trim());

  // This entry has no `fn`, so `executar` returns before it would close the menu.
  nada.click();
  expect(abertos()).toHaveLength(1);
  ajuda.click();
  // The explanation opens while the menu closes, so the test waits until only the explanation is
  // left.
  await vi.waitFor(() => expect(abertos()).toEqual(['Porque sim']));
  // Once the explanation has finished opening, it must still be there.
  await explicar.mock.results[0].value;
  expect(abertos()).toEqual(['Porque sim']);
  // The popover is in the document itself, so it is taken out by hand.
  document.querySelector('ion-popover')?.remove();
});
