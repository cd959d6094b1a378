import { signal } from '@angular/core';

import { emPartes } from './em-partes';

it('stays as long as it was scrolled, until another list takes its place', () => {
  const todas = signal(Array.from({ length: 30 }, (_, i) => i));
  const pessoa = signal('Ana');
  const partes = emPartes(todas, pessoa, 10);
  partes.next();
  todas.update((antes) => [...antes]);
  expect(partes.value()).toHaveLength(20);

  pessoa.set('Rui');
  expect(partes.value()).toHaveLength(10);
  expect(partes.hasMore()).toBe(true);
});
