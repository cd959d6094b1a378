import { TestBed } from '@angular/core/testing';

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
