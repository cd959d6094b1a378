/*
 * Tests two choosers without opening a real overlay. The first test replaces `FolhaService` with a
 * fake that answers at once, and checks whether a tap opens the list after the people have been
 * refreshed. The second replaces the modal with a `dismiss` spy and checks the order of the
 * contracts and both ways of closing.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { type Observable, of, tap, throwError, timer } from 'rxjs';

import { lugar } from '#core/state/ainda-aqui';
import { CustomSelectFinanceiroComponent } from '#ui/controls/custom-select-financeiro/custom-select-financeiro-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { CustomSelectImageInputComponent } from './custom-select-image-input-component';

const pessoas = [
  { nome: 'Marina', cpf: '1' },
  { nome: 'João', cpf: '2' },
];

// Undoes the spy on `lugar.atual`, which would otherwise keep reporting the other page to later
// tests.
afterEach(() => vi.restoreAllMocks());

/**
 * Acts as if the member had moved to another page. The last case calls it only when its timer
 * fires, so the place differs between the tap and the end of the refresh.
 */
const sairDaPagina = () => vi.spyOn(lugar, 'atual').mockReturnValue('/perfil');

// Each row holds the end of the test's name, the refresh function and how often the list should
// open. A failed refresh still opens it, with the people already there; a missing function
// doesn't.
it.each<[string, (() => Observable<unknown>) | null, number]>([
  ['has brought the people anew', () => of(pessoas), 1],
  ['has failed', () => throwError(() => new Error('500')), 1],
  ['is missing', null, 0],
  ['has come after the member had left the page', () => timer(10).pipe(tap(sairDaPagina)), 0],
])('opens its list only where it belongs, when the refresh %s', async (_, atualizar, vezes) => {
  const abrir = vi.fn().mockResolvedValue({ label: 'João', value: '2' });
  TestBed.configureTestingModule({ providers: [{ provide: FolhaService, useValue: { abrir } }] });
  const fixture = TestBed.createComponent(CustomSelectImageInputComponent);
  const mudancas: unknown[] = [];
  fixture.componentInstance.registerOnChange((valor) => mudancas.push(valor));
  fixture.componentRef.setInput('items', pessoas);
  fixture.componentRef.setInput('bindlabel', 'nome');
  fixture.componentRef.setInput('bindValue', 'cpf');
  fixture.componentRef.setInput('atualizarCarteirinhaStatus', true);
  fixture.componentRef.setInput('atualizarCarteirinhaFn', atualizar);
  fixture.componentInstance.setValue(pessoas[0]);
  // Nobody in the list has '3'. The field is expected to go on showing Marina, while the change
  // callback does receive '3'.
  fixture.componentInstance.writeValue('3');
  await fixture.whenStable();

  const campo: HTMLButtonElement = fixture.nativeElement.querySelector('button');
  expect(campo.textContent.trim()).toBe('Marina');
  campo.click();
  // The second tap follows at once and must not open a second list: the count stays at 1 where the
  // list opens at all.
  campo.click();
  // Real time, long enough for the 10 ms timer of the last case to finish before the count is
  // checked.
  await new Promise((pronto) => setTimeout(pronto, 150));
  await fixture.whenStable();
  expect(abrir).toHaveBeenCalledTimes(vezes);
  // The final '2' is the value of the fake's answer, João, so it appears only where the list was
  // opened.
  expect(mudancas).toEqual(vezes ? ['1', '3', '2'] : ['1', '3']);
});

it('lists active contracts first, and closes with the one that is tapped', async () => {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
  const fixture = TestBed.createComponent(CustomSelectFinanceiroComponent);
  // Mixed case and null on purpose: 1 and 2 are active and move up, while 0 and 3 follow in their
  // old order. Only 0 shows its status, since 3 has none.
  const contratos = ['SUSPENSO', 'EMITIDO', 'Ativa', null].map((status, i) => ({
    nome: `${i}`,
    status,
  }));
  fixture.componentRef.setInput('items', contratos);
  await fixture.whenStable();
  const linhas: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('.ui-row')];
  expect(linhas.map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())).toEqual([
    '1',
    '2',
    '0 Suspenso',
    '3',
  ]);
  // The third row is the first contract given, so this also proves that a row returns its own
  // contract after sorting. The fake `dismiss` leaves the sheet in place, which lets the close
  // button be tried next: it gives false despite the stored choice.
  linhas[2].click();
  fixture.nativeElement.querySelector('[aria-label=Fechar]').click();
  expect(dismiss.mock.calls).toEqual([[{ optionSelected: contratos[0] }], [false]]);
});
