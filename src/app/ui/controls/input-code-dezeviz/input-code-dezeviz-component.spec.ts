/*
 * Drives the six boxes with synthetic key and input events, and checks which codes come out and
 * which box has the focus. A new component and an empty `codigos` are set up before each test. The
 * helpers query the DOM at each call, so they follow the focus as the component moves it.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { InputCodeDezevizComponent } from './input-code-dezeviz-component';

let fixture: ComponentFixture<InputCodeDezevizComponent>;
let codigos: (string | null)[];
const caixas = (): HTMLInputElement[] => [...fixture.nativeElement.querySelectorAll('input')];
const atual = () => caixas().indexOf(document.activeElement as HTMLInputElement);

/** Presses a key the way a browser does: it replaces the selected text. */
function tecla(key: string, key229 = false): void {
  // A box must have the focus before this is called: otherwise `atual()` is -1 and there is no box
  // to send the key to.
  const caixa = caixas()[atual()];
  const evento = { key: key229 ? 'Unidentified' : key, bubbles: true, cancelable: true };
  const segue = caixa.dispatchEvent(new KeyboardEvent('keydown', evento));
  const apaga = key === 'Backspace';
  // `segue` is false when the component prevented the key's default, and then the text must stay
  // as it is. Backspace in an empty box changes nothing, so it is followed by no input event
  // either.
  if (segue && !(apaga && !caixa.value)) {
    caixa.value = apaga ? '' : key;
    const inputType = apaga ? 'deleteContentBackward' : 'insertText';
    caixa.dispatchEvent(new InputEvent('input', { inputType, data: apaga ? null : key }));
  }
  // The input event may have moved the focus, so the keyup can reach another box than the keydown
  // did.
  caixas()[atual()].dispatchEvent(new KeyboardEvent('keyup', evento));
}

beforeEach(() => {
  fixture = TestBed.createComponent(InputCodeDezevizComponent);
  // An element outside the document can't take the focus, and `atual` relies on
  // `document.activeElement`.
  document.body.append(fixture.nativeElement);
  fixture.detectChanges();
  codigos = [];
  fixture.componentInstance.onValidCode.subscribe((codigo) => codigos.push(codigo));
});

it.each([false, true])('follows the keys; on-screen keyboard: %s', (naTela) => {
  // Focus the box here, not in `beforeEach`: something left by another test may take the focus in between.
  caixas()[0].focus();
  for (const digito of '123456') tecla(digito, naTela);
  expect(codigos).toEqual([null, null, null, null, null, '123456']);
  expect(atual()).toBe(5);

  tecla('Backspace', naTela);
  tecla('Backspace', naTela);
  // Each Backspace empties a full box and steps back, from 5 to 4 and then to 3. Neither emits, so
  // there are still six entries.
  expect([atual(), codigos.length]).toEqual([3, 6]);
  tecla('4', naTela);
  // After the "4" the focus is in box 4, which is empty. Backspace there only steps back to box 3
  // and leaves its digit, which the next "4" replaces.
  tecla('Backspace', naTela);
  expect(atual()).toBe(3);
  tecla('4', naTela);
  tecla('5', naTela);
  tecla('7', naTela);
  expect(codigos.at(-1)).toBe('123457');
});

it.each([
  ['typed anew', undefined, '234567', [...'234567']],
  ['corrected in one box', 4, '5', [...'111151']],
])('takes a refused code that is %s', (_, caixa, digitos, resultado) => {
  caixas()[3].click();
  expect(atual(), 'an empty row begins with its first box').toBe(0);
  for (const digito of '111111') tecla(digito);
  fixture.componentInstance.recusar();
  if (caixa) caixas()[caixa].click();
  codigos = [];
  for (const digito of digitos) tecla(digito);
  expect(caixas().map(({ value }) => value)).toEqual(resultado);
  expect(codigos.filter(Boolean), 'no digit of the old code goes out with a new one').toEqual([
    resultado.join(''),
  ]);
});

it('leaves out a separator that one types', () => {
  caixas()[0].focus();
  // The hyphen arrives in box 3 and is stripped to no characters, so the focus stays there for the
  // "4".
  for (const sinal of '123-456') tecla(sinal);
  expect(codigos.at(-1)).toBe('123456');
});

it.each([
  ['123 456', 0],
  ['123-456', 3],
  ['Vestra 2026: seu código é 123456. Não o conte a ninguém.', 0],
])('takes the whole code of "%s", pasted into box %i, and forgets it', (texto, caixa) => {
  // Six characters are written from the first box on, whichever box took the paste. In the long
  // message "2026" is passed over, as the search wants six digits in a row or two groups of three.
  caixas()[caixa].value = texto;
  caixas()[caixa].dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
  expect(codigos).toEqual(['123456']);
  expect(caixas().map(({ value }) => value)).toEqual([...'123456']);

  fixture.componentInstance.reset();
  expect(caixas().every(({ value }) => !value)).toBe(true);
});
