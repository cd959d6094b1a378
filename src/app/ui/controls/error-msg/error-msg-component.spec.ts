/*
 * Renders the messages inside a small host page and compares their text. `texto` carries the
 * cases: it creates the page, sets the hint, lets it render, writes the errors into the control by
 * hand and returns the text with its white space collapsed. No validator runs, so a result depends
 * on the given errors, the hint and the touched state.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, type ValidationErrors } from '@angular/forms';

import { ErrorMsgComponent } from './error-msg-component';

@Component({
  imports: [ErrorMsgComponent],
  template: `<error-msg label="Senha" [control]="control" [infoError]="info"
    ><a href="#">Redefina</a></error-msg
  >`,
})
class Pagina {
  control = new FormControl('');
  info: string | string[] | null = null;
}

async function texto(erros: ValidationErrors, info: Pagina['info'] = null, touched = true) {
  const fixture = TestBed.createComponent(Pagina);
  fixture.componentInstance.info = info;
  await fixture.whenStable();
  // Set the errors after the first rendering, like those of the back end.
  if (touched) fixture.componentInstance.control.markAsTouched();
  fixture.componentInstance.control.setErrors(erros);
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
}

// The first row shows that the first key wins. In the second, `minlength` carries no number, so
// the text falls back to 8. The link from the host page appears just for 'erro-content'.
// `constructor` is a name that plain objects inherit, so the last row checks that it isn't taken
// for an entry of the message table.
it.each<[ValidationErrors, string]>([
  [{ required: true, minlength: true }, 'Campo obrigatório'],
  [{ minlength: true }, 'Senha precisa ter no mínimo 8 caracteres.'],
  [{ max: { max: 10, actual: 12 } }, 'Senha precisa ter no máximo 10.'],
  [{ templateValidator: '{fieldLabel} e {fieldLabel}' }, 'Senha e Senha'],
  [{ customValidator: 'Senha <b>repetida</b>' }, 'Senha <b>repetida</b>'],
  [{ customValidator: 'erro-content' }, 'Redefina'],
  [{ pattern: {} }, 'Campo inválido.'],
  [{ constructor: true }, 'Campo inválido'],
])('says %j', async (erros, mensagem) => expect(await texto(erros)).toBe(mensagem));

// `false` leaves the control untouched: that silences an error, but not a hint whose key is among
// the errors.
it('says nothing before the form is sent, but for a hint that the page asks for', async () => {
  expect(await texto({ email: true }, null, false)).toBe('');
  expect(await texto({ email: true }, 'email', false)).toBe('E-mail inválido');
});

// The failing rule reads 'falta' and the other 'cumprida'. The control is touched, yet no separate
// message follows, because the list already holds its error.
it('lists rules with whether they are met, and no rule twice', async () => {
  const regras = ['passwordMinimo8Validator', 'password1NumeroValidator'];
  expect(await texto({ password1NumeroValidator: true }, regras)).toBe(
    'Mínimo 8 caracteres cumprida Ao menos um número (0-9) falta',
  );
});
