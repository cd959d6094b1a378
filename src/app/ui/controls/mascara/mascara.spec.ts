/*
 * Checks the masks in two stages. Tables call `mascarar` directly, first with whole texts, then
 * key by key on a growing text. The other tests mount a page with a real input and form control,
 * put text and cursor in place by hand, dispatch browser events and compare the field with the
 * control. They begin with `abrir`, which waits until the initial value is masked.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { BrMaskerDirective } from './br-masker-directive';
import { type Mascara, mascarar } from './mascara';

// An amount longer than `len` gives an empty text instead of a cut one: 123456,00 would need the
// ten characters of 123.456,00, and the limit is 8.
it.each<[Mascara, string | number, string]>([
  ['999.999.999-99', '1234', '123.4'],
  ['999.999.999-99', 'CPF 123.456.789-09 1', '123.456.789-09'],
  [{ mask: '999.999.999-99', len: 21 }, '123456789012', '123.456.789-012'],
  [{ mask: '0,00', len: 4 }, '175', '1,75'],
  ['99/99/9999', '5/3/1990', '05/03/1990'],
  ['00/00/0000', '1990-03-05', '05/03/1990'],
  ['99/99/9999', '05031990', '05/03/1990'],
  ['99/99/9999', '5/3/90', '05/03/90'],
  ['99/9999', '1/2028', '01/2028'],
  ['person', '12345678909', '123.456.789-09'],
  ['person', '11222333000181', '11.222.333/0001-81'],
  ['person', 'CNPJ 12.abc.345/01de-35', '12.ABC.345/01DE-35'],
  ['person', '12.AB', '12.AB'],
  ['99.999.999/9999-99', '12ABC34501DE35', '12.ABC.345/01DE-35'],
  ['ddd', '1133334444', '(11) 3333-4444'],
  ['ddd', '+55 11 98765-4321', '(11) 98765-4321'],
  ['ddd', '0055 11 98765 4321', '(11) 98765-4321'],
  ['ddd', '011987654321', '(11) 98765-4321'],
  ['ddd', '55987654321', '(55) 98765-4321'],
  ['ddd', '08001234567', '0800 123 4567'],
  ['ddd', '119876543210', '(11) 98765-43210'],
  ['(99) 9999-9999', '+55 11 98765-4321', '(11) 98765-4321'],
  ['notddd', '(11) 98765-4321', '98765-4321'],
  ['currency', 'R$ 1.234,5', '1.234,50'],
  ['currency', 1234.5, '1.234,50'],
  ['currency', '350 reais', '350,00'],
  ['currency', '2 x 150,00', ''],
  [{ money: true, len: 8 }, '123456,00', ''],
])('%j writes %j as %j, and leaves it so', (mascara, texto, escrito) => {
  expect(mascarar(texto, mascara)).toBe(escrito);
  // The directive writes to the control whenever its value differs from the masked form, so a mask
  // must not alter its own result.
  expect(mascarar(escrito, mascara)).toBe(escrito);
});

/** Each key is added to the masked text of the keys before, as in the field. */
it.each<[Mascara, string, string]>([
  ['currency', '123456', '1.234,56'],
  ['currency', '0', '0,00'],
  [{ money: true, len: 5 }, '123456', '12,34'],
  ['person', '12abc34501de356', '12.ABC.345/01DE-35'],
  ['ddd', '119876543210', '(11) 98765-4321'],
  ['ddd', '5511987654321', '(11) 98765-4321'],
  ['ddd', '+5598987654321', '(98) 98765-4321'],
  ['ddd', '559876543219', '(55) 98765-4321'],
  ['notddd', '9876543210', '98765-4321'],
  ['99/99/9999', '5/3/1990', '05/03/1990'],
  ['99/99/9999', '05/03/1990', '05/03/1990'],
  ['99/9999', '1/28', '01/28'],
])('%j: the keys %s write %s', (mascara, teclas, escrito) => {
  // With 99/9999 the keys 1/28 give 1, 01, 01/2 and 01/28: the slash adds the zero, but shows only
  // once a digit follows it.
  const digitar = (texto: string, tecla: string) => mascarar(texto + tecla, mascara, true);
  expect([...teclas].reduce(digitar, '')).toBe(escrito);
});

@Component({
  imports: [BrMaskerDirective, ReactiveFormsModule],
  template: `<input brmasker="999.999.999-99" [formControl]="cpf" />`,
})
class Pagina {
  readonly cpf = new FormControl('12345678909');
}

it('keeps the form control as the field shows it', async () => {
  const { campo, cpf } = await abrir();
  expect([campo.value, cpf.value]).toEqual(['123.456.789-09', '123.456.789-09']);
});

/** "|" is the cursor. */
it.each([
  ['deleteContentBackward', null, '123|456.789-09', '123|.456.789-09'],
  ['deleteContentForward', null, '123|456.789-09', '123.|456.789-09'],
  ['insertText', '4', '1234|.56', '123.4|56'],
  ['insertText', '7', '123.7|456.789-09', '123|.456.789-09'],
])('%s (%s) makes %s %s', async (inputType, data, escrito, mostrado) => {
  const { campo, cpf } = await abrir();
  // The directive places the cursor only in the focused field.
  campo.focus();
  campo.value = escrito.replace('|', '');
  // Set after the value, because assigning a value moves the cursor. The index of "|" is also the
  // cursor's place in the text without it.
  campo.setSelectionRange(escrito.indexOf('|'), escrito.indexOf('|'));
  const lido: (string | null)[] = [];
  // Subscribed after `abrir`, so that the masking of the initial value isn't recorded.
  cpf.valueChanges.subscribe((valor) => lido.push(valor));
  campo.dispatchEvent(new InputEvent('input', { inputType, data }));
  // Exactly one value: the directive masks the field before the form reads it, so the control
  // never holds the raw text in between. In the last row the field is full, and the key 7 is
  // dropped.
  expect(lido).toEqual([mostrado.replace('|', '')]);
  expect(campo.value.slice(0, campo.selectionStart!)).toBe(mostrado.split('|')[0]);
});

it('leaves the word of a composing keyboard alone until it is whole', async () => {
  const { campo, cpf } = await abrir();
  for (const palavra of ['1234', '123456']) {
    campo.value = palavra;
    const evento = { inputType: 'insertCompositionText', data: palavra, isComposing: true };
    campo.dispatchEvent(new InputEvent('input', evento));
    // Gives a pending effect time to run. It must not mask the control's value while the word is
    // being composed.
    await new Promise((pronto) => setTimeout(pronto));
    expect([campo.value, cpf.value]).toEqual([palavra, palavra]);
  }
  // Ends the word: the directive masks it and sends an input event of its own, through which the
  // control gets the same text.
  campo.dispatchEvent(new CompositionEvent('compositionend'));
  expect([campo.value, cpf.value]).toEqual(['123.456', '123.456']);
});

async function abrir() {
  const fixture = TestBed.createComponent(Pagina);
  // An element outside the document can't take the focus.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const campo: HTMLInputElement = fixture.nativeElement.querySelector('input');
  return { campo, cpf: fixture.componentInstance.cpf };
}
