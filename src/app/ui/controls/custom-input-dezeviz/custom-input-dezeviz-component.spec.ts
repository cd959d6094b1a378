/*
 * Tests a masked CPF field inside a small page that binds a form control, an error flag and a
 * change listener to it. The one test types digits and then raises the flag, checking what the
 * page receives and what assistive technology is told.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { CustomInputDezevizComponent } from './custom-input-dezeviz-component';

@Component({
  imports: [CustomInputDezevizComponent, ReactiveFormsModule],
  template: `<custom-input-dezeviz
    label="CPF"
    type="cpf"
    mask="cpf"
    msgInputError="CPF não encontrado"
    [inputError]="erro()"
    [formControl]="cpf"
    (inputChange)="ouvidos.push($event)"
  />`,
})
class Pagina {
  readonly cpf = new FormControl('', Validators.required);
  readonly erro = signal(false);
  readonly ouvidos: string[] = [];
}

it('writes each change once, and shows the fault that the page has found', async () => {
  const fixture = TestBed.createComponent(Pagina);
  const { cpf, erro, ouvidos } = fixture.componentInstance;
  const escritos: unknown[] = [];
  cpf.valueChanges.subscribe((valor) => escritos.push(valor));
  // Empty and touched, the required control is invalid, yet no error may show: only `inputError`
  // marks this field.
  cpf.markAsTouched();
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('.is-error')).toBeNull();

  const campo: HTMLInputElement = fixture.nativeElement.querySelector('input');
  campo.value = '12345678909';
  campo.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  // One input event must leave one entry in each list; a repeated write would add another.
  expect([cpf.dirty, escritos, ouvidos]).toEqual([true, ['123.456.789-09'], ['123.456.789-09']]);

  erro.set(true);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toContain('CPF não encontrado');
  // `aria-describedby` must name an element that exists. The new div confines the search to this
  // fixture.
  const descricao = document.createElement('div');
  descricao.append(fixture.nativeElement);
  expect(descricao.querySelector(`#${campo.getAttribute('aria-describedby')}`)).not.toBeNull();
  expect(campo.getAttribute('aria-invalid')).toBe('true');
});
