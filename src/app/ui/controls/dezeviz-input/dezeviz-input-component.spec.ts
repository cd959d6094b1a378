/*
 * Tests the multi-mode field through a host page whose signals set its mode, length limit and
 * disabled state, while one form control receives the result. A new page is built before each
 * test. The tests change a signal, wait until the fixture is stable and only then query the DOM,
 * since another mode can render another element.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { By } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';

import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { lerOpcoes } from '#ui/controls/opcoes/select-option';
import { DezevizInputComponent, type ModoDoCampo } from './dezeviz-input-component';

@Component({
  imports: [DezevizInputComponent],
  template: `<dezeviz-input
    label="Campo"
    bindValue="nome"
    [mode]="mode()"
    [maxlength]="maxlength()"
    [disabled]="disabled()"
    [selectItemList]="bancos"
    [control]="control"
    (selectChange)="escolhidos.push($event)"
  />`,
})
class Pagina {
  readonly mode = signal<ModoDoCampo>('text');
  readonly maxlength = signal<number | null>(null);
  readonly disabled = signal(false);
  readonly control = new FormControl<unknown>('');
  readonly bancos = [{ nome: 'Banco do Brasil' }, { nome: 'Caixa' }];
  readonly escolhidos: unknown[] = [];
}

let fixture: ComponentFixture<Pagina>;
let pagina: Pagina;
const host = () => fixture.nativeElement as HTMLElement;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  fixture = TestBed.createComponent(Pagina);
  pagina = fixture.componentInstance;
});

// The masks drop surplus digits, such as the twelfth of the CPF. For `numeric`, the letter goes
// before the cut to 4: "12a3456" becomes "123456", then "1234"; cutting first would leave "123".
// For `alfanumeric`, accented letters go too, as only a to z and digits are kept.
it.each<[ModoDoCampo, string, string, number?]>([
  ['cpf', '123456789091', '123.456.789-09'],
  ['cep', '01001000', '01001-000'],
  ['data', '251220241', '25/12/2024'],
  ['numeric', '12a3456', '1234', 4],
  ['alfanumeric', 'Ação 12-B', 'Ao12B'],
])('%s makes "%s" "%s"', async (mode, texto, valor, maxlength = undefined) => {
  pagina.mode.set(mode);
  // Null means no limit: `applyRules` turns it into 0, and then into an undefined end for `slice`.
  pagina.maxlength.set(maxlength ?? null);
  await fixture.whenStable();
  const campo = host().querySelector('input')!;
  campo.value = texto;
  campo.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  expect([campo.value, pagina.control.value, pagina.control.dirty]).toEqual([valor, valor, true]);
});

it.each<ModoDoCampo>(['text', 'password', 'select'])('finds its field: %s', async (mode) => {
  // An element can take focus only while it is in the document.
  document.body.append(host());
  pagina.mode.set(mode);
  await fixture.whenStable();
  const campo = fixture.debugElement.query(By.directive(DezevizInputComponent));
  (campo.componentInstance as DezevizInputComponent).setFocus();
  expect(document.activeElement).toBe(host().querySelector('input, button'));
});

it('writes the chosen radio and option, and nothing when the list is left', async () => {
  pagina.mode.set('radio');
  await fixture.whenStable();
  // The second default button is "Não", whose value is false. It must be written as a real choice,
  // not treated as empty.
  host().querySelectorAll('input')[1].click();
  expect(pagina.control.value).toBe(false);

  // Clears the false left by the radio button, so that the null expected below shows that leaving
  // the list wrote nothing.
  pagina.control.reset();
  pagina.mode.set('select');
  await fixture.whenStable();
  const escolher = vi.spyOn(TestBed.inject(ListaDeOpcoesService), 'escolher');
  escolher.mockResolvedValueOnce(undefined);
  host().querySelector('button')!.click();
  await fixture.whenStable();
  expect([pagina.control.value, pagina.escolhidos]).toEqual([null, []]);

  // The service resolves with a `SelectOption`, so the raw items are converted first. The control
  // must still receive the original bank object, while `bindValue` only picks the name to show.
  escolher.mockImplementationOnce(({ items }) => Promise.resolve(lerOpcoes(items!)[1]));
  host().querySelector('button')!.click();
  await fixture.whenStable();
  expect([pagina.control.value, pagina.escolhidos]).toEqual([pagina.bancos[1], [pagina.bancos[1]]]);
  expect(host().querySelector('button')!.textContent.trim()).toBe('Caixa');
});

it('disables the control with the field, without telling the page of a change', async () => {
  const mudancas = vi.fn();
  pagina.control.valueChanges.subscribe(mudancas);
  // The order matters: the field enables the control only after having disabled it itself, so
  // false has an effect only after true.
  for (const disabled of [true, false]) {
    pagina.disabled.set(disabled);
    await fixture.whenStable();
    expect(pagina.control.disabled).toBe(disabled);
  }
  expect(mudancas).not.toHaveBeenCalled();
});
