import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import type { Mascara } from '#ui/controls/mascara/mascara';
import { CustomInputComponent } from './custom-input-component';

@Component({
  imports: [CustomInputComponent, ReactiveFormsModule],
  template: `<custom-input
    id="campo-da-pagina"
    label="Campo"
    [type]="type()"
    [mask]="mask()"
    [maxlength]="maxlength()"
    [selectable]="selectable()"
    [multipleItens]="[{ label: 'Hemograma' }]"
    showCloseChip
    [formControl]="control"
    (click)="ouvir('click', $event)"
    (openModal)="ouvir('openModal')"
    (closeChipItem)="ouvir('closeChipItem', $event.label)"
  />`,
})
class Pagina {
  readonly type = signal('text');
  readonly mask = signal<Mascara | null>(null);
  readonly maxlength = signal<number | null>(null);
  readonly selectable = signal(false);
  readonly control = new FormControl('');
  readonly eventos: unknown[][] = [];
  ouvir(...evento: unknown[]): void {
    this.eventos.push(evento);
  }
}

let fixture: ComponentFixture<Pagina>;
let pagina: Pagina;
const campo = () => document.getElementById('campo-da-pagina') as HTMLInputElement;

function digitar(texto: string): void {
  for (const data of texto) {
    campo().value += data;
    campo().dispatchEvent(new InputEvent('input', { inputType: 'insertText', data }));
  }
}

beforeEach(async () => {
  document.body.replaceChildren();
  fixture = TestBed.createComponent(Pagina);
  pagina = fixture.componentInstance;
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
});

it.each([
  ['cpf', null, 'text', 'numeric', '12345678909', '123.456.789-09'],
  ['tel', null, 'tel', 'tel', '11987654321', '(11) 98765-4321'],
  ['tel', 'notddd', 'tel', 'tel', '987654321', '98765-4321'],
  ['cpf', '9-9', 'text', 'numeric', '123', '1-2'],
  ['integer', null, 'text', 'numeric', '12.34', '1234'],
  ['decimal', null, 'text', 'decimal', '12.345', '12,345'],
  ['decimal', null, 'text', 'decimal', ',1,2,3', '1,23'],
  ['email', null, 'text', 'email', 'a@b.c', 'a@b.c'],
])('%s with mask %s', async (type, mask, nativo, teclado, teclas, valor) => {
  pagina.type.set(type);
  pagina.mask.set(mask);
  await fixture.whenStable();
  expect([campo().type, campo().getAttribute('inputmode')]).toEqual([nativo, teclado]);

  digitar(teclas);
  await fixture.whenStable();
  expect([campo().value, pagina.control.value]).toEqual([valor, valor]);
});

/**
 * Each text is inserted at the cursor, or at `lugar` if that is given. "|" shows where the cursor stands at the
 * end.
 */
it.each<[type: string, textos: [inputType: string, data: string, lugar?: number][], string]>([
  [
    'text',
    [
      ['insertText', 'Joana '],
      ['insertText', 'Lima '],
    ],
    'Joana Lima |',
  ],
  [
    'text',
    [
      ['insertText', ' Lima'],
      ['insertText', 'Joana', 0],
    ],
    'Joana| Lima',
  ],
  [
    'email',
    [
      ['insertText', 'ana@gmail.com '],
      ['insertText', '.br'],
    ],
    'ana@gmail.com.br|',
  ],
  [
    'email',
    [
      ['insertText', 'ana '],
      ['insertText', '@gmail.com'],
    ],
    'ana@gmail.com|',
  ],
  [
    'email',
    [
      ['insertText', 'na@gmail.com'],
      ['insertText', ' ', 0],
      ['insertText', 'a'],
    ],
    'a|na@gmail.com',
  ],
  [
    'email',
    [
      ['insertText', 'ana'],
      ['insertText', ' ', 2],
    ],
    'an|a',
  ],
  ['email', [['insertReplacementText', ' ana@gmail.com ']], 'ana@gmail.com|'],
  ['tel', [['insertFromPaste', ' +55 11 98765 4321 ']], '(11) 98765-4321|'],
  [
    'cpf',
    [
      ['insertText', '123456789 '],
      ['insertText', '0', 3],
    ],
    '123.0|45.678-9',
  ],
  ['conta', [['insertText', '013-00012345-6 ']], '01300012345|'],
  [
    'conta',
    [
      ['insertFromPaste', '013 00012345-6'],
      ['insertText', '9', 3],
    ],
    '0139|00012345',
  ],
])('%s takes %j', async (type, textos, mostrado) => {
  pagina.type.set(type);
  await fixture.whenStable();
  campo().focus();
  for (const [inputType, data, lugar = campo().selectionStart!] of textos) {
    campo().setRangeText(data, lugar, lugar, 'end');
    campo().dispatchEvent(new InputEvent('input', { inputType, data }));
    await fixture.whenStable();
  }
  const { value, selectionStart } = campo();
  expect(`${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`).toBe(mostrado);
  expect(pagina.control.value).toBe(mostrado.replace('|', '').trim());
});

it('lets a page change the mask with what is typed, up to the longest text', async () => {
  pagina.mask.set('999.999.999-99');
  pagina.maxlength.set(21);
  pagina.control.valueChanges.subscribe((valor) =>
    pagina.mask.set((valor ?? '').length > 14 ? '9 999 9999 99999999-9' : '999.999.999-99'),
  );
  await fixture.whenStable();
  for (const tecla of '123456789012345678') {
    digitar(tecla);
    await fixture.whenStable();
  }
  expect(pagina.control.value).toBe('1 234 5678 90123456-7');
});

it('keeps a number to its length, a pasted one once it was read, but for the one of the page', async () => {
  pagina.type.set('integer');
  pagina.maxlength.set(5);
  pagina.control.setValue('1234567');
  await fixture.whenStable();
  digitar('8');
  expect(campo().value).toBe('1234567');
  for (const inputType of ['insertFromPaste', 'insertCompositionText']) {
    campo().value = '12.345.6';
    campo().dispatchEvent(new InputEvent('input', { inputType, data: '12.345.6' }));
    expect(pagina.control.value).toBe('12345');
  }
});

it.each([
  ['1.234-5', '1234'],
  ['013-00012345-6', '01300012345'],
  ['Conta: 013 00012345-X', '01300012345'],
  ['12345-6 (corrente)', '12345'],
])('reads the number of an account pasted as %s', async (colado, conta) => {
  pagina.type.set('conta');
  await fixture.whenStable();
  campo().value = colado;
  campo().dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
  expect(pagina.control.value).toBe(conta);
  await fixture.whenStable();
  digitar('9');
  expect(pagina.control.value).toBe(`${conta}9`);
});

it('keeps to the length where the page has a mask of its own', async () => {
  pagina.mask.set((texto) => texto.toUpperCase());
  pagina.maxlength.set(1);
  await fixture.whenStable();
  digitar('x7');
  expect(pagina.control.value).toBe('X');
});

it('cuts no account that is too long, but refuses it', async () => {
  pagina.type.set('conta');
  pagina.maxlength.set(5);
  await fixture.whenStable();
  digitar('123456-7');
  expect([pagina.control.value, pagina.control.valid]).toEqual(['123456', false]);

  pagina.maxlength.set(6);
  await fixture.whenStable();
  expect(pagina.control.valid).toBe(true);
});

it.each([
  ['12345-6', '12345'],
  ['12.345-X', '12345'],
  ['0012 3', '0012'],
  ['013-00012345-6', '01300012345'],
  ['013 00012345-X', '01300012345'],
])('keeps the check digit out of an account typed as %s', async (teclas, conta) => {
  pagina.type.set('conta');
  await fixture.whenStable();
  for (const tecla of teclas) {
    digitar(tecla);
    await fixture.whenStable();
  }
  expect(pagina.control.value).toBe(conta);

  // An account number that the page sets is never cut, and the member can go on typing.
  pagina.control.setValue(`${conta}78`);
  await fixture.whenStable();
  expect(campo().value).toBe(`${conta}78`);
  digitar('9');
  expect(campo().value).toBe(`${conta}789`);
});

it('opens its chooser once, by the field or its label, and not while disabled', async () => {
  pagina.selectable.set(true);
  await fixture.whenStable();
  campo().click();
  fixture.nativeElement.querySelector('label').click();
  expect(pagina.eventos).toEqual([
    ['click', expect.any(Event)],
    ['openModal'],
    ['click', expect.any(Event)],
    ['openModal'],
  ]);

  pagina.control.disable();
  await fixture.whenStable();
  campo().click();
  fixture.nativeElement.querySelector('.ui-field-box').click();
  expect(pagina.eventos.length).toBe(4);
});

it('takes a chip away without opening the chooser', async () => {
  pagina.type.set('multiple');
  await fixture.whenStable();
  fixture.nativeElement.querySelector('[aria-label="Remover Hemograma"]').click();
  expect(pagina.eventos).toEqual([['closeChipItem', 'Hemograma']]);
  expect(document.activeElement).toBe(campo());
});

it('brings a value back within its limits on leaving, in the form too', async () => {
  pagina.control.setValidators(Validators.max(60));
  pagina.mask.set('999');
  await fixture.whenStable();
  digitar('75');
  campo().dispatchEvent(new FocusEvent('blur'));
  await fixture.whenStable();
  expect([campo().value, pagina.control.value, pagina.control.valid]).toEqual(['60', '60', true]);
});

it('keeps a plain number beyond its limits, for the member to correct', async () => {
  pagina.control.setValidators(Validators.max(300));
  pagina.type.set('decimal');
  await fixture.whenStable();
  digitar('725');
  campo().dispatchEvent(new FocusEvent('blur'));
  await fixture.whenStable();
  expect([pagina.control.value, pagina.control.valid]).toEqual(['725', false]);
});
