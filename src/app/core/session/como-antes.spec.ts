/*
 * Opens the same remembered value twice, as two visits would: the second must start from what the
 * first stored.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { comoAntes } from './como-antes';

it('says what was said the last time, until it is known again', () => {
  const abrir = () => {
    const agora = signal<boolean | undefined>(undefined);
    const mostrado = TestBed.runInInjectionContext(() => comoAntes('TESTE', false, agora));
    const responder = (resposta: boolean) => {
      agora.set(resposta);
      // Runs the effect that stores the answer. Without it, the second opening would find nothing
      // and show false.
      TestBed.tick();
      return mostrado();
    };
    return { mostrado, responder };
  };

  const primeira = abrir();
  expect([primeira.mostrado(), primeira.responder(true)]).toEqual([false, true]);

  const segunda = abrir();
  expect([segunda.mostrado(), segunda.responder(false)]).toEqual([true, false]);
});
