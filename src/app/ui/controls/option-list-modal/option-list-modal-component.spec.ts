/*
 * Renders the modal with a mock in place of the Ionic one and reads the drawn rows from the DOM,
 * so that search, highlighting and scrolling are tested together with the list inside. `abrir` has
 * to run first in a test: it fills the shared `fixture` that `linhas`, `html` and `buscar` read.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { Opcoes, SearchConfig, SelectOption } from '#ui/controls/opcoes/select-option';
import { OptionListModalComponent } from './option-list-modal-component';

const dismiss = vi.fn();
let fixture: ComponentFixture<OptionListModalComponent>;

async function abrir(items: Opcoes, searchConfig?: SearchConfig): Promise<void> {
  fixture = TestBed.createComponent(OptionListModalComponent);
  fixture.componentRef.setInput('items', items);
  fixture.componentRef.setInput('searchConfig', { enable: true, ...searchConfig });
  await fixture.whenStable();
}
const linhas = (): HTMLButtonElement[] => [...fixture.nativeElement.querySelectorAll('.ui-row')];
/**
 * Gives one string per row, its text elements joined by " | ". `innerHTML` keeps the `<b>` marks
 * visible to the comparison.
 */
const html = () =>
  linhas().map((linha) =>
    [...linha.querySelectorAll('.ui-row-text > *')].map(({ innerHTML }) => innerHTML).join(' | '),
  );
async function buscar(termo: string): Promise<string[]> {
  fixture.componentInstance.search(termo);
  await fixture.whenStable();
  return html();
}

beforeEach(() => {
  // The mock is shared by the tests, so calls left from an earlier one would spoil a count such as
  // "exactly once".
  dismiss.mockClear();
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
});

// Finding and marking differ: "sao" finds "São" but marks nothing, since highlighting compares
// accents unless `semAcentos` is set. "capital " and "0047" match texts that the row doesn't show.
// "paulo são" doesn't occur as a whole, so it becomes the pattern `paulo|são` and each word is
// marked.
it.each([
  ['sao', ['São Paulo', 'São José (SP)']],
  ['São', ['<b>São</b> Paulo', '<b>São</b> José (SP)']],
  ['(sp', ['São José <b>(SP</b>)']],
  ['capital ', ['São Paulo']],
  ['paulo são', ['<b>São</b> <b>Paulo</b>']],
  ['0047', ['Natal']],
  ['b', ['<i>B</i>elém'.replace('B', '<b>B</b>')]],
  ['+', []],
])('finds "%s" whatever its accents and case', async (termo, achadas) => {
  await abrir(
    [
      { option: 'São Paulo', termosLeigos: 'a capital' },
      { option: 'São José (SP)' },
      { option: 'Natal', item: { codigo: '0047' } },
      { option: '<i>B</i>elém' },
    ],
    {},
  );
  expect(await buscar(termo)).toEqual(achadas);
});

it('marks a match with other accents where the page wants it, and no entity', async () => {
  await abrir([{ option: 'São &amp; Filhos' }], { semAcentos: true });
  expect(await buscar('sao')).toEqual(['<b>São</b> &amp; Filhos']);
  // The "a" inside `&amp;` stays unmarked, because the pattern takes a whole entity before it
  // tries the term.
  expect(await buscar('a')).toEqual(['S<b>ã</b>o &amp; Filhos']);
});

it('finds things by a beginning of their names, which it marks, and people only as typed', async () => {
  const items = [{ option: 'Exame de crânio' }, { option: 'Marcela' }];
  await abrir(items);
  // The list marks the term that `acharCoisas` returns, not the typed one; "exames" itself doesn't
  // occur in the text.
  expect(await buscar('exames do crânio')).toEqual(['<b>Exame</b> de <b>crânio</b>']);
  await abrir(items, { nomes: true });
  expect(await buscar('Marcelo')).toEqual([]);
});

it('shows the options that come after it has opened', async () => {
  const items = signal<SelectOption[]>([]);
  await abrir(items);
  expect(linhas()).toHaveLength(0);
  // The list reads the signal inside a computed, so setting it is enough to redraw the rows; the
  // input isn't set again.
  items.set([{ option: 'Santos' }]);
  await fixture.whenStable();
  expect(html()).toEqual(['Santos']);
});

it('leaves of a list in a description what matches, and the page its own options', async () => {
  const opcao = { option: 'Ortopedia', description: 'Mão, Joelho, Pé', value: 7 };
  // `initialSearch` filters from the start, without a call to `buscar`: of the three entries only
  // "Joelho" contains "joe".
  await abrir([opcao], { listItens: true, initialSearch: 'joe' });
  expect(html()).toEqual(['Ortopedia | <b>Joe</b>lho']);

  linhas()[0].click();
  // During a search the rows are made from copies with extra properties such as
  // `highlightedOption`, so only the value is compared.
  expect(dismiss).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ value: 7 }));
  expect(opcao.description).toBe('Mão, Joelho, Pé');
});

it('draws the first rows of thousands, and others as the end comes near', async () => {
  await abrir(Array.from({ length: 5000 }, (_, i) => ({ option: `Opção ${i}` })));
  const antes = linhas().length;
  expect(antes).toBeLessThan(100);
  fixture.nativeElement.querySelector('.rolavel').dispatchEvent(new Event('scroll'));
  await fixture.whenStable();
  expect(linhas().length).toBeGreaterThan(antes);
  // The search runs over all 5000 options, not just the drawn rows: 4999 is far beyond both the
  // first 40 and the next 100.
  expect(await buscar('4999')).toHaveLength(1);
});

it('takes markup that could do harm out of what the back end sends', async () => {
  // Option texts may hold HTML, so the check reads the row as drawn, not the string that was
  // passed in.
  await abrir([{ option: '<img src="x" onerror="alert(1)">Natal' }]);
  expect(html()[0]).not.toContain('onerror');
});
