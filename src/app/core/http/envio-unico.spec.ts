import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';

import { EnvioUnico } from './envio-unico';

it.each([
  ['the connection breaks', 0, /não sabemos .* Confira o extrato/],
  ['the gateway gives up waiting', 504, /não sabemos .* Confira o extrato/],
  ['the back end fails', 500, /Tente novamente/],
])('when %s, says whether to look or to try again', async (_, status, texto) => {
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira o extrato'));

  expect(await envio.fazer(throwError(() => new HttpErrorResponse({ status })))).toBeUndefined();
  expect(envio.falha()).toMatch(texto);
});
