/*
 * Checks the radio cards, the chips field and the drop list together on one page. The handlers of
 * the first two push into one shared log, `eventos`, so comparing the whole log shows which events
 * came, in what order, and that none came twice. `criar` renders the page and returns it with a
 * helper that taps an element and waits.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CustomSelectMultipleChipsComponent } from '#ui/controls/custom-select-multiple-chips/custom-select-multiple-chips-component';
import { DropListComponent, type EscolhaDaLista } from '#ui/controls/drop-list/drop-list-component';
import { type RadioCard, RadioCardSelectComponent } from './radio-card-select-component';

@Component({
  imports: [CustomSelectMultipleChipsComponent, DropListComponent, RadioCardSelectComponent],
  template: `
    <app-radio-card-select [items]="cartoes" [value]="valor" (change)="eventos.push($event)" />
    <custom-select-multiple-chips
      label="Áreas"
      [itens]="[{ label: 'Cardiologia', value: 7 }]"
      [actionButtons]="[{ id: 0, icon: 'fal fa-info-circle' }]"
      (openModal)="eventos.push('openModal')"
      (closeChipItem)="eventos.push($event)"
      (actionButtonClick)="eventos.push($event)"
    />
    <drop-list [list]="lista" [(keyValueSelected)]="escolha" />
  `,
})
class Pagina {
  /**
   * The number 1 and the text "1" differ in type alone, so a loose comparison would mark the wrong
   * card.
   */
  readonly cartoes: RadioCard[] = [
    { value: 1, titulo: 'Número' },
    { value: '1', titulo: 'Texto' },
  ];
  /**
   * JavaScript itself would list these keys as 9, 10, b. Sorted as text they are 10, 9, b, which
   * is the order expected below.
   */
  readonly lista = { 10: { display: 'dez' }, b: { display: 'bê' }, 9: { display: 'nove' } };
  valor: unknown;
  escolha?: EscolhaDaLista | null;
  readonly eventos: unknown[] = [];
}

async function criar(valor?: unknown) {
  const fixture = TestBed.createComponent(Pagina);
  fixture.componentInstance.valor = valor;
  await fixture.whenStable();
  const host: HTMLElement = fixture.nativeElement;
  const tocar = async (seletor: string) => {
    host.querySelector<HTMLElement>(seletor)!.click();
    await fixture.whenStable();
  };
  return { pagina: fixture.componentInstance, host, tocar };
}

// Without a value the first card is marked. The value 2 belongs to no card, so none is marked, and
// the first doesn't step in.
it.each([
  [undefined, 'Número'],
  ['1', 'Texto'],
  [2, undefined],
])('marks for %j the card of just this value', async (valor, titulo) => {
  const { host, pagina } = await criar(valor);
  expect(host.querySelector('.ui-card.is-selected')?.textContent.trim()).toBe(titulo);
  expect(pagina.eventos).toEqual([]);
});

it('tells the page of each tap once, with the card', async () => {
  const { pagina, tocar } = await criar();
  await tocar('.ui-card:last-child');
  expect(pagina.eventos).toEqual([{ value: '1', titulo: 'Texto' }]);
});

it('tells a tap on a chip or a button from one on the field', async () => {
  const { pagina, tocar } = await criar();
  await tocar('.ui-chip');
  await tocar('[aria-label="Informações"]');
  await tocar('.abrir');
  // The chip reports its position and the value of its item, the button its id, here 0. Neither
  // tap may also count as `openModal`.
  expect(pagina.eventos).toEqual([{ index: 0, itemId: 7 }, 0, 'openModal']);
});

it('lists entries by their keys, as text, and keeps the choice when closed again', async () => {
  const { host, pagina, tocar } = await criar();
  await tocar('drop-list button');
  expect(host.querySelector('.lista')?.textContent.match(/\S+/g)).toEqual(['dez', 'nove', 'bê']);
  await tocar('.lista .ui-row:last-child');
  // These two taps open the list and close it again without a new choice.
  await tocar('drop-list button');
  await tocar('drop-list button');
  expect(pagina.escolha).toEqual({ key: 'b', value: { display: 'bê' } });
  expect(host.querySelector('drop-list.close.selected')).not.toBeNull();
});
