/*
 * Checks the static functions that keep a list in order, then the rows themselves through real
 * clicks. The list tests compare one string that holds each title with its place, so a wrong order
 * and a wrong marker both show. The row tests read `aria-checked` and count `toggled`, or look at
 * the form control.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';

import { ListDezevizComponent } from './list-dezeviz-component';
import type { ListDezevizItem } from './list-dezeviz-item';

const item = (id: string, itemOrder: number, title = id): ListDezevizItem => ({
  id,
  itemOrder,
  title,
});
const ordem = (lista: ListDezevizItem[]) =>
  lista.map(({ title, order }) => `${title} ${order}`).join(', ');

it('keeps a list in order, and each item in it once', () => {
  const vazia: ListDezevizItem[] = [];
  let lista = ListDezevizComponent.inserirItemLista(vazia, item('b', 2));
  // The second entry proves that the list passed in was not added to.
  expect([ordem(lista), vazia]).toEqual(['b only', []]);

  lista = ListDezevizComponent.inserirItemLista(lista, item('c', 3));
  lista = ListDezevizComponent.inserirItemLista(lista, item('a', 1));
  // The id "a" is already there, so this item is dropped along with its title and its place 9.
  lista = ListDezevizComponent.inserirItemLista(lista, item('a', 9, 'other'));
  expect(ordem(lista)).toBe('a first, b null, c last');

  // Here the same id replaces the item, and its new place 9 moves it from the front to the end.
  // The markers are worked out again for the whole list.
  lista = ListDezevizComponent.atualizarInserirItemLista(lista, item('a', 9, 'new'));
  expect(ordem(lista)).toBe('b first, c null, new last');
  expect(ordem(ListDezevizComponent.removerItemListaById(lista, 'c'))).toBe('b first, new last');
});

// The last two columns are `aria-checked` and the number of `toggled` events after both taps. A
// radio can't be taken back by a tap, so its second one doesn't count, while a check or a switch
// returns to where it began after two changes.
it.each<[string, Record<string, unknown>, string, number]>([
  ['a radio', { type: 'list-radio' }, 'true', 1],
  ['a chosen radio', { type: 'list-radio', selected: true }, 'true', 0],
  ['a check', { type: 'list-check', selected: true }, 'true', 2],
  ['a disabled check', { type: 'list-check', disabled: true }, 'false', 0],
  ['a switch', { type: 'list-feed', optionType: 'toggle' }, 'false', 2],
])('changes %s with two taps', async (_, entradas, marcada, vezes) => {
  const fixture = TestBed.createComponent(ListDezevizComponent);
  for (const [nome, valor] of Object.entries(entradas)) fixture.componentRef.setInput(nome, valor);
  let mudancas = 0;
  fixture.componentInstance.toggled.subscribe(() => mudancas++);
  await fixture.whenStable();
  const linha: HTMLButtonElement = fixture.nativeElement.querySelector('.ui-row');
  linha.click();
  linha.click();
  await fixture.whenStable();
  expect([linha.getAttribute('aria-checked'), mudancas]).toEqual([marcada, vezes]);
});

it('follows its form control rather than what the page says', async () => {
  const control = new FormControl(false);
  const fixture = TestBed.createComponent(ListDezevizComponent);
  fixture.componentRef.setInput('type', 'list-radio');
  fixture.componentRef.setInput('selected', true);
  // The control says false and `selected` says true, so the row shows which of them counts.
  fixture.componentRef.setInput('control', control);
  await fixture.whenStable();
  const linha: HTMLButtonElement = fixture.nativeElement.querySelector('.ui-row');
  expect(linha.getAttribute('aria-checked')).toBe('false');
  linha.click();
  // `setValue` alone marks a control neither dirty nor touched, so the row has to do both itself.
  expect([control.value, control.dirty, control.touched]).toEqual([true, true, true]);
});
