/*
 * Fills the notification store for a signed-in member and checks the unread number that reaches
 * the home's signal and which notifications remain stored.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { HomeService } from '../home-service';
import { NaoLidasService } from './nao-lidas-service';

const aviso = (identificador: number, perfil?: string, wasRead = false): Notificacao => ({
  identificador,
  wasRead,
  type: 'notificacao',
  title: '',
  message: '',
  time: '',
  additionalData: { perfil },
});

// An adult has 1, 2 and 3 unread, since 4 is read and 5 has no perfil. For the member under 17,
// the 'bemEstar' notifications 2 and 3 leave the store as well, so only 1 counts.
it.each([
  [false, 3, [1, 2, 3, 4, 5]],
  [true, 1, [1, 4, 5]],
])('counts what is new, for a member under 17 (%s) without wellness', async (menor, n, restam) => {
  const naoLidas = signal(0);
  const sessao = sessaoDeTeste();
  sessao.entrar('1', { isUsuarioMenor17: menor });
  TestBed.configureTestingModule({
    providers: [NaoLidasService, sessao.provider, { provide: HomeService, useValue: { naoLidas } }],
  });
  const store = TestBed.inject(NotificacaoStore);
  TestBed.inject(NaoLidasService);
  await store.addMany([
    aviso(1, 'vestra'),
    aviso(2, 'bemEstar'),
    aviso(3, 'bemEstar'),
    aviso(4, 'vestra', true),
    // No list shows this notification, so it doesn't count.
    aviso(5),
  ]);
  // Counting and removal follow the store asynchronously, so effects and promises get several
  // rounds.
  for (let i = 0; i < 5; i++) {
    TestBed.tick();
    await new Promise((pronto) => setTimeout(pronto));
  }
  expect(naoLidas()).toBe(n);
  const { notificacoes } = store.getSnapshot();
  expect(notificacoes.map(({ identificador }) => identificador).sort()).toEqual(restam);
});
