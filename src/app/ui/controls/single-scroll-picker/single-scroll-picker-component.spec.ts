import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { SingleScrollPickerComponent } from './single-scroll-picker-component';

const textos = (...lista: string[]) => lista.map((text) => ({ value: text, text }));

@Component({
  imports: [ReactiveFormsModule, SingleScrollPickerComponent],
  template: `<single-scroll-picker label="Dia" [source]="source()" [formControl]="control" />`,
})
class Pagina {
  readonly source = signal(textos('01', '02', '03', '12', '30'));
  control = new FormControl<string | null>('03');
}

let pagina: ComponentFixture<Pagina>;
let campo: HTMLInputElement;

async function abrir(valor: string | null, source?: string[]): Promise<FormControl> {
  pagina = TestBed.createComponent(Pagina);
  pagina.componentInstance.control = new FormControl(valor);
  if (source) pagina.componentInstance.source.set(textos(...source));
  await pagina.whenStable();
  campo = pagina.nativeElement.querySelector('input');
  return pagina.componentInstance.control;
}

beforeEach(() => vi.stubGlobal('matchMedia', () => ({ matches: true })));
afterEach(() => vi.unstubAllGlobals());

it('starts on the value of the form, and leaves the form untouched', async () => {
  const control = await abrir('03');
  expect([control.value, control.dirty]).toEqual(['03', false]);
  expect(campo.getAttribute('aria-valuetext')).toBe('03');
});

it.each([
  ['nothing', null],
  ['a value that is not offered', '31'],
])('gives the form the first entry in place of %s', async (_, valor) => {
  expect((await abrir(valor)).value).toBe('01');
});

it('keeps the value until the entries have arrived', async () => {
  const control = await abrir('12', []);
  expect(control.value).toBe('12');
  pagina.componentInstance.source.set(textos('10', '11', '12'));
  await pagina.whenStable();
  expect(control.value).toBe('12');
});

it('follows what the form writes later', async () => {
  const control = await abrir('03');
  control.setValue('30');
  await pagina.whenStable();
  expect([control.value, control.dirty]).toEqual(['30', false]);
  expect(pagina.nativeElement.querySelector('.wheel-band > div').style.translate).toBe('0 -80%');
});

it.each([
  [['ArrowDown'], '12'],
  [['ArrowUp', 'ArrowUp', 'ArrowUp'], '01'],
  [['PageDown'], '30'],
  [['2'], '02'],
  [['1', '2'], '12'],
])('is turned by the keys %j', async (teclas, valor) => {
  const control = await abrir('03');
  for (const key of teclas) campo.dispatchEvent(new KeyboardEvent('keydown', { key }));
  expect(control.value).toBe(valor);
});

it('has nothing to turn to without entries', async () => {
  const control = await abrir('03', []);
  campo.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
  expect(control.value).toBe('03');
});
