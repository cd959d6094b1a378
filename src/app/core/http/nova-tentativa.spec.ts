import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';

import { FalhasAContar } from './falhas-a-contar';
import { NovaTentativa, opcional } from './nova-tentativa';

it('asks again for what failed, and only for that, when the member tries again', async () => {
  const respostas = [Promise.reject(new Error('503')), Promise.resolve('chegou')];
  const pedir = vi.fn(() => respostas.shift() ?? Promise.reject(new Error('a mais')));
  const valor = TestBed.runInInjectionContext(() => opcional(pedir, 'sem ela'));
  const { pedida } = TestBed.inject(NovaTentativa);

  await vi.waitFor(() => expect(valor()).toBe('sem ela'));
  pedida.next();
  await vi.waitFor(() => expect(valor()).toBe('chegou'));
  pedida.next();
  expect(pedir).toHaveBeenCalledTimes(2);
});

it('tells nobody that what a page can do without has failed', () => {
  vi.useFakeTimers();
  const erro = new Error('503');
  const contar = vi.fn();
  const pedir = throwError(() => {
    TestBed.inject(FalhasAContar).anunciar({ motivo: '', leitura: true, erro }, contar);
    return erro;
  });
  TestBed.runInInjectionContext(() => opcional(pedir, 'sem ela'));

  vi.advanceTimersByTime(1000);
  expect(contar).not.toHaveBeenCalled();
});
