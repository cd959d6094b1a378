/*
 * Clicks the arrow of the card with the list service mocked, so no dialog opens and each case
 * decides what the list answers. The answer passes through the inherited `trocar` to the `change`
 * output, where a subscription collects it.
 */
import { TestBed } from '@angular/core/testing';

import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { CustomDezevizPatientCardComponent } from './custom-dezeviz-patient-card-component';

const [marina, joao] = ['MARINA', 'JOÃO'].map((nome) => ({
  pessoa: { nome },
  nomeSituacao: 'SUSPENSO',
}));

it.each([
  ['the chosen person', { item: joao }, [joao]],
  ['nobody, when the list is closed', undefined, []],
])('hands over %s, and leaves the card itself untapped', async (_, escolha, entregues) => {
  // Resolves with an option, whose `item` is the person, or with undefined for a list closed
  // without a choice.
  const escolher = vi.fn().mockResolvedValue(escolha);
  TestBed.configureTestingModule({
    providers: [{ provide: ListaDeOpcoesService, useValue: { escolher } }],
  });
  const fixture = TestBed.createComponent(CustomDezevizPatientCardComponent);
  fixture.componentRef.setInput('patient', marina);
  fixture.componentRef.setInput('patients', [marina, joao]);
  await fixture.whenStable();
  const cartao: HTMLElement = fixture.nativeElement;
  const recebidos: unknown[] = [];
  fixture.componentInstance.change.subscribe((pessoa) => recebidos.push(pessoa));
  const tocado = vi.fn();
  // Sits on the host element, where a page's `(click)` would listen. If the arrow didn't stop the
  // propagation, its click would bubble up to here.
  cartao.addEventListener('click', tocado);

  cartao.querySelector<HTMLElement>('[aria-label="Trocar"]')?.click();
  await fixture.whenStable();
  expect(recebidos).toEqual(entregues);
  expect(tocado).not.toHaveBeenCalled();
  // `items` is passed as a signal, hence the call. `toMatchObject` ignores the `value` that each
  // option also carries.
  expect(escolher.mock.lastCall?.[0].items()).toMatchObject([{ item: marina }, { item: joao }]);
  // The card marks all people who aren't active in grey. Only the list uses warning colours.
  expect(cartao.querySelector('.is-neutral')?.textContent.trim()).toBe('Suspenso');
});
