/*
 * Checks what a tap on the card's button for another person leads to, with the list replaced by a
 * mock that answers at once. Both outcomes run through the same steps: a choice and a closed list.
 */
import { TestBed } from '@angular/core/testing';

import { ListaDeOpcoesService } from '../../../controls/opcoes/lista-de-opcoes-service';
import { CustomDezevizPatientCardComponent } from './custom-dezeviz-patient-card-component';

const [marina, joao] = ['MARINA', 'JOÃO'].map((nome) => ({ pessoa: { nome } }));

it.each([
  ['the chosen person', { item: joao }, [joao]],
  ['nobody, when the list is closed', undefined, []],
])('hands over %s, and leaves the card itself untapped', async (_, escolha, entregues) => {
  const escolher = vi.fn().mockResolvedValue(escolha);
  TestBed.configureTestingModule({
    providers: [{ provide: ListaDeOpcoesService, useValue: { escolher } }],
  });
  const fixture = TestBed.createComponent(CustomDezevizPatientCardComponent);
  fixture.componentRef.setInput('patient', marina);
  fixture.componentRef.setInput('patients', [marina, joao]);
  fixture.detectChanges();
  const recebidos: unknown[] = [];
  fixture.componentInstance.change.subscribe((pessoa) => recebidos.push(pessoa));
  const cartao = vi.fn();
  // Listens on the host element, as pages do; the tap on the inner button must not bubble up to
  // here.
  fixture.nativeElement.addEventListener('click', cartao);

  fixture.nativeElement.querySelector('[aria-label="Escolher outra pessoa"]').click();
  // The card emits only after awaiting the list, so the expectations have to come later than the
  // click.
  await fixture.whenStable();
  expect(recebidos).toEqual(entregues);
  expect(cartao).not.toHaveBeenCalled();
  expect(escolher.mock.lastCall?.[0].items).toEqual([{ item: marina }, { item: joao }]);
});
