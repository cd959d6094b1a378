import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { recurso } from './consulta';
import { Retorno } from './retorno';
import { TelaDesatualizada } from './tela-desatualizada';

/** Browsers round `performance.now()`. */
const passar = () => new Promise((resolve) => setTimeout(resolve, 5));

it.each([
  ['the network sleeps at a return', 0, 'returned', false, 'resolved'],
  ['the network is gone at any other time', 0, '', false, 'resolved'],
  ['the network is gone after the member has sent something', 0, 'sent', false, 'error'],
  ['a request hangs for long after a return', 0, 'long ago', false, 'resolved'],
  ['it does after the member had also sent something', 0, 'sent, long ago', false, 'error'],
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
  if (antes.includes('sent')) TestBed.inject(TelaDesatualizada).enviou();
  if (antes.includes('long ago')) {
    TestBed.inject(TelaDesatualizada).avisar();
    retorno.ultimo = -Infinity;
    await passar();
  }
  stream.mockReturnValue(throwError(() => new HttpErrorResponse({ status })));
  fatura.reload();
  await TestBed.inject(ApplicationRef).whenStable();
  expect(fatura.status()).toBe(esperado);
  expect(fatura.hasValue() && fatura.value()).toBe(esperado === 'resolved' && 'fatura');
  expect(semNovidade).toHaveBeenCalledTimes(esperado === 'resolved' ? 1 : 0);
});

it.each([
  ['once more if the member has sent something in the meantime', true, 2],
  ['only once otherwise', false, 1],
])('asked to load anew while it loads, a page asks %s', async (_, enviou, vezes) => {
  const respostas: Subject<string>[] = [];
  const stream = () => respostas[respostas.push(new Subject()) - 1];
  const lista = TestBed.runInInjectionContext(() => recurso({ stream }));
  TestBed.tick();
  await passar();
  if (enviou) TestBed.inject(TelaDesatualizada).enviou();
  lista.reload();
  lista.reload();
  expect(respostas).toHaveLength(1);

  respostas[0].next('antes');
  await passar();
  respostas.at(-1)?.next('depois');
  await TestBed.inject(ApplicationRef).whenStable();
  expect(lista.value()).toBe('depois');
  expect(respostas).toHaveLength(vezes);
});
