import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { recurso } from './consulta';
import { Retorno } from './retorno';
import { TelaDesatualizada } from './tela-desatualizada';

it.each([
  ['the network sleeps at a return', 0, 'returned', false, 'resolved'],
  ['the network is gone at any other time', 0, '', false, 'resolved'],
  ['the network is gone after the member has sent something', 0, 'sent', false, 'error'],
  ['the back end is down at a return', 500, 'returned', false, 'resolved'],
  ['the back end refuses at a return', 403, 'returned', false, 'error'],
  ['the back end fails while the member chooses', 500, '', true, 'resolved'],
])('when %s, a page keeps or loses what stood on it', async (...caso) => {
  const [, status, antes, paraEscolher, esperado] = caso;
  const retorno = TestBed.inject(Retorno);
  const semNovidade = vi.fn();
  retorno.semNovidade.subscribe(semNovidade);
  const stream = vi.fn(() => of('fatura'));
  const fatura = TestBed.runInInjectionContext(() => recurso({ stream, paraEscolher }));
  await TestBed.inject(ApplicationRef).whenStable();

  if (antes === 'returned') retorno.comecar();
  if (antes === 'sent') TestBed.inject(TelaDesatualizada).desde = performance.now();
  stream.mockReturnValue(throwError(() => new HttpErrorResponse({ status })));
  fatura.reload();
  await TestBed.inject(ApplicationRef).whenStable();
  expect(fatura.status()).toBe(esperado);
  expect(fatura.hasValue() && fatura.value()).toBe(esperado === 'resolved' && 'fatura');
  expect(semNovidade).toHaveBeenCalledTimes(esperado === 'resolved' ? 1 : 0);
});
