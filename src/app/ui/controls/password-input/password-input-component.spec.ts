/*
 * Drives the password field through a host page with a form control: text goes in by a DOM event,
 * and the control's value and the input's type are read back.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { PasswordInputComponent } from './password-input-component';

@Component({
  imports: [PasswordInputComponent, ReactiveFormsModule],
  template: `<password-input label="Senha" [formControl]="senha" />`,
})
class Pagina {
  readonly senha = new FormControl('');
}

it('shows the password on request, once there is one', async () => {
  const fixture = TestBed.createComponent(Pagina);
  await fixture.whenStable();
  const campo: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // Queried anew on each call, because the button isn't there until the field has text.
  const olho = () => fixture.nativeElement.querySelector('button');
  expect(olho()).toBeNull();

  campo.value = 'segredo';
  // Setting `value` from code fires no event, so the component would not notice the text without
  // this.
  campo.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  expect(fixture.componentInstance.senha.value).toBe('segredo');
  expect([campo.type, olho().ariaLabel ?? olho().getAttribute('aria-label')]).toEqual([
    'password',
    'Mostrar senha',
  ]);
  olho().click();
  await fixture.whenStable();
  expect(campo.type).toBe('text');
});
