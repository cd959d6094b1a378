/*
 * Tests the select through a host page with a real form control, while mocks replace the service
 * that opens the list. A test sets the page's signals or control, clicks through `tocar`, and
 * compares the shown text, the form's value and the recorded events. The mock's answer is what the
 * member "chose"; without one it returns undefined, like a closed list.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { SelectOption } from '#ui/controls/opcoes/select-option';
import { CustomSelectInputComponent } from './custom-select-input-component';

interface Banco {
  codigo: number;
  dados: { nome: string };
}
const banco = (codigo: number, nome: string): Banco => ({ codigo, dados: { nome } });

@Component({
  imports: [CustomSelectInputComponent, ReactiveFormsModule],
  template: `<custom-select-input
    bindLabel="dados.nome"
    bindValue="codigo"
    [items]="items()"
    [isMultiple]="varias()"
    [clear]="clear()"
    [formControl]="control"
    (select)="escolhidos.push($event)"
    (clearValue)="escolhidos.push('limpo')"
  />`,
})
class Pagina {
  readonly items = signal<Banco[]>([]);
  readonly varias = signal(false);
  readonly clear = signal(false);
  readonly control = new FormControl<unknown>(null);
  /**
   * Collects the `select` values and the word "limpo" in one array, so their order is checked too.
   */
  readonly escolhidos: unknown[] = [];
}

type Props = Record<string, unknown> & {
  /**
   * A function, because the field passes its computed signal and not an array.
   */
  items: () => SelectOption[];
  backupSelectedItems: SelectOption[];
};
const lista = { escolher: vi.fn(), escolherVarias: vi.fn() };
let fixture: ComponentFixture<Pagina>;
let pagina: Pagina;
const campo = (): HTMLButtonElement => fixture.nativeElement.querySelector('.ui-field-value');
const texto = () => campo().textContent.trim();
/**
 * Code 0 is included because the field treats a written 0 as empty but a chosen 0 as a choice.
 */
const bancos = [banco(0, 'Todos'), banco(1, 'Serra'), banco(2, 'Vale')];

/**
 * The first wait renders pending signal and form changes before the click; the second lets the
 * awaited choice reach the field.
 */
async function tocar(elemento: HTMLElement = campo()): Promise<void> {
  await fixture.whenStable();
  elemento.click();
  await fixture.whenStable();
}

beforeEach(async () => {
  // Drops answers and call counts, so that `toHaveBeenCalledTimes` counts the taps of one test.
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [{ provide: ListaDeOpcoesService, useValue: lista }],
  });
  fixture = TestBed.createComponent(Pagina);
  pagina = fixture.componentInstance;
  await fixture.whenStable();
});

// Both 2 and "2" find Vale. A 0 counts as no value in `encontrada`, so nothing is shown and no
// warning appears, while 9 is a value without an option and brings the warning. The form keeps
// what was written in each case.
it.each([
  [2, 'Vale'],
  ['2', 'Vale'],
  [0, 'Selecione'],
  [9, 'Selecione'],
])('shows what the form holds (%j) once the items are there', async (valor, mostrado) => {
  pagina.control.setValue(valor);
  pagina.items.set(bancos);
  await fixture.whenStable();
  expect([texto(), pagina.control.value, pagina.escolhidos]).toEqual([mostrado, valor, []]);
  expect(fixture.nativeElement.textContent.includes('não está mais disponível')).toBe(valor === 9);
});

it('gives the form what is chosen, also an empty value, and keeps it when the list is closed', async () => {
  pagina.items.set(bancos);
  lista.escolher.mockImplementationOnce(({ items }: Props) => Promise.resolve({ ...items()[0] }));
  await tocar();
  expect([texto(), pagina.control.value, pagina.escolhidos]).toEqual(['Todos', 0, [0]]);

  // No answer is queued for this tap, so `abrir` gets undefined and emits nothing.
  await tocar();
  expect([texto(), pagina.control.dirty, pagina.escolhidos]).toEqual(['Todos', true, [0]]);

  pagina.control.disable();
  await fixture.whenStable();
  await tocar();
  expect(lista.escolher).toHaveBeenCalledTimes(2);
});

it('empties the shown choice and leaves the form to the page', async () => {
  pagina.clear.set(true);
  pagina.control.setValue(1);
  await fixture.whenStable();
  pagina.items.set(bancos);
  await fixture.whenStable();
  expect(texto(), 'the items came after the value').toBe('Serra');
  await tocar(fixture.nativeElement.querySelector('[aria-label=Limpar]'));
  expect([texto(), pagina.control.value, pagina.escolhidos]).toEqual(['Selecione', 1, ['limpo']]);
  // The step through an empty list matters: when `bancos` returns, the previous length is 0, so
  // `ngOnChanges` clears nothing and only `esvaziado` keeps Serra hidden.
  for (const items of [[], bancos]) {
    pagina.items.set(items);
    await fixture.whenStable();
  }
  expect(texto(), 'it stays empty').toBe('Selecione');

  lista.escolher.mockImplementationOnce(({ items }: Props) => Promise.resolve(items()[1]));
  await tocar();
  expect(texto()).toBe('Serra');
  // The copy is needed because a signal ignores the same reference. The previous length is 3 and
  // `clear` is set, so the choice goes.
  pagina.items.set([...bancos]);
  await fixture.whenStable();
  expect(texto()).toBe('Selecione');
});

it('takes several choices, and opens with them until the form writes a value', async () => {
  pagina.varias.set(true);
  pagina.items.set(bancos);
  const marcadas: unknown[][] = [];
  lista.escolherVarias.mockImplementation(({ items, backupSelectedItems }: Props) => {
    marcadas.push(backupSelectedItems.map(({ value }) => value));
    // Answers with Vale before Serra: the text and the form's value follow this order, not that of
    // the items.
    return Promise.resolve([items()[2], items()[1]]);
  });
  await tocar();
  expect([texto(), pagina.control.value, pagina.escolhidos]).toEqual([
    'Vale, Serra',
    [2, 1],
    [[2, 1]],
  ]);
  await tocar();
  // The write recomputes `escolhidas`, and with several choices `encontrada` is undefined, so [1]
  // shows nothing and the next list opens unticked.
  pagina.control.setValue([1]);
  await fixture.whenStable();
  expect(texto()).toBe('Selecione');
  await tocar();
  expect(marcadas).toEqual([[], [2, 1], []]);
});
