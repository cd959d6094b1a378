/*
 * Tests the phone field inside a small page, through its real input and country select. The list
 * of countries comes from a subject that each test controls, so it can arrive, fail or stay
 * pending. Typing goes through DOM events, and the page records what `inputChange` emits, which
 * lets the tests compare the form value, the emitted number and the error shown.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Subject } from 'rxjs';

import { type Ddi, DdiService } from '#core/cms/ddi-service';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { lerOpcoes } from '#ui/controls/opcoes/select-option';
import { CustomInputDezevizTelefoneComponent } from './custom-input-dezeviz-telefone-component';
import type { NumeroDeTelefone } from './numero-de-telefone';

@Component({
  imports: [CustomInputDezevizTelefoneComponent, ReactiveFormsModule],
  template: `<custom-input-seguros-telefone
    label="Celular"
    [formControl]="telefone"
    (inputChange)="numeros.push($event)"
  />`,
})
class Pagina {
  readonly telefone = new FormControl('(11) 98765-4321');
  readonly numeros: NumeroDeTelefone[] = [];
}

let fixture: ComponentFixture<Pagina>;
let ddis: Subject<{ data: Ddi[] }>;
const campo = () => fixture.nativeElement.querySelector('input') as HTMLInputElement;

/**
 * Replaces the whole text of the field, and returns the latest number emitted since the page was
 * created, or undefined if there was none.
 */
async function digitar(numero: string): Promise<NumeroDeTelefone | undefined> {
  campo().value = numero;
  campo().dispatchEvent(new Event('input'));
  await fixture.whenStable();
  return fixture.componentInstance.numeros.at(-1);
}

/**
 * Answers the option list without opening it. `ddi` needs its "+", as in "+1", because the
 * component adds it to the values of its options.
 */
async function escolherPais(ddi: string): Promise<void> {
  vi.spyOn(TestBed.inject(ListaDeOpcoesService), 'escolher').mockImplementation(({ items }) =>
    Promise.resolve(lerOpcoes(items!).find(({ value }) => value === ddi)),
  );
  fixture.nativeElement.querySelector('custom-select-input button').click();
  await fixture.whenStable();
}

beforeEach(async () => {
  // A subject doesn't repeat past values, and the component subscribes in its constructor: a test
  // may emit only after the page is created.
  ddis = new Subject();
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: DdiService, useValue: { getDdi: () => ddis } }],
  });
  fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
});

it('keeps the number when the countries arrive, and clears it when another one is chosen', async () => {
  const { telefone, numeros } = fixture.componentInstance;
  ddis.next({
    data: [
      { ddi: '1', pais: 'Estados Unidos' },
      { ddi: '55', pais: 'Brasil' },
    ],
  });
  await fixture.whenStable();
  // Brazil is in the list, so the chosen country stays, and loading alone emits nothing to the
  // page.
  expect([telefone.value, numeros]).toEqual(['(11) 98765-4321', []]);

  await escolherPais('+1');
  expect(telefone.value).toBe('');
  expect(numeros.at(-1)).toMatchObject({ ddi: '+1', numero: '', hasError: false });
  // The code is dropped in each spelling, so all three give the same result. The mask keeps the
  // first five characters, "212 5", and the last two, "87".
  for (const numero of ['212 555 0187', '+1 212 555 0187', '001 212 555 0187']) {
    expect(await digitar(numero)).toEqual({
      ddi: '+1',
      numero: '212 555 0187',
      formattedPhone: '+12125550187',
      phoneMask: '+1 212 5***-**87',
      hasError: false,
    });
  }
});

// The second number is a landline: its 10 digits miss the 11 required for +55. It is also one
// character shorter once formatted, so `slice(13, 15)` finds a single "4" for the end of the mask.
it.each([
  ['+55 11 98765-4321', '+5511987654321', '+55 (11) 98***-**21', false],
  ['1133334444', '+551133334444', '+55 (11) 33***-**4', true],
])('%s, also without the list of countries', async (texto, formattedPhone, phoneMask, hasError) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // Brazil is built into the component, so +55 stays selected after this failure.
  ddis.error(new Error('500'));
  const numero = await digitar(texto);
  expect(numero).toMatchObject({ formattedPhone, phoneMask, hasError });

  // The error shows when the member leaves the field, not while they type.
  expect(campo().getAttribute('aria-invalid')).toBe('false');
  campo().dispatchEvent(new FocusEvent('blur'));
  await fixture.whenStable();
  expect(campo().getAttribute('aria-invalid')).toBe(String(hasError));
});

it('says that a number is missing', async () => {
  const { telefone } = fixture.componentInstance;
  // Adding a validator doesn't check the current value again. The `setValue` that follows does, so
  // it has to come second.
  telefone.addValidators(Validators.required);
  telefone.setValue('');
  telefone.markAsTouched();
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toContain('Campo obrigatório');
});
