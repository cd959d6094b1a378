import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import type { Notificacao } from '#core/models/notificacao';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { NotificacaoStore } from './notificacao-store';

describe('NotificacaoStore', () => {
  let store: NotificacaoStore;

  const sessao = sessaoDeTeste();
  const ids = () => store.getSnapshot().notificacoes.map(({ identificador }) => identificador);
  const aviso = (identificador: string, time: string): Notificacao => ({
    type: 'notificacao',
    identificador,
    title: '',
    message: '',
    time,
    wasRead: false,
    additionalData: { perfil: 'vestra' },
  });

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [sessao.provider] });
    store = TestBed.inject(NotificacaoStore);
    sessao.entrar('1');
  });

  it.each<['true' | 'false', number[]]>([
    ['true', [1645874513, 1645874512]],
    ['false', [1645874513]],
  ])('welcomes a new member once (wellness %s)', async (temBemEstar, esperadas) => {
    environment.rn_tembemestar = temBemEstar;
    await Promise.all([store.onInitNotificacao(), store.onInitNotificacao()]);
    expect(ids()).toEqual(esperadas);
  });

  it('dates what is made in the evening today', async () => {
    vi.useFakeTimers({ now: new Date('2024-03-06T01:30:00Z'), toFake: ['Date'] });
    await store.onInitNotificacao();
    vi.useRealTimers();
    expect(store.getSnapshot().notificacoes[0].time).toBe('2024-03-05 22:30:00');
  });

  it('gives each member their own, also after a log-out', async () => {
    await store.add({ ...aviso('push', '2024-01-01'), function: () => undefined });
    sessao.sair();
    expect(ids()).toEqual([]);

    sessao.entrar('2');
    await store.onInitNotificacao();
    expect(ids()).not.toContain('push');

    sessao.sair();
    sessao.entrar('1');
    await store.onInitNotificacao();
    expect(ids()).toEqual(['push']);
  });

  it('goes on without a list that is damaged', async () => {
    const armazenamento = TestBed.inject(ArmazenamentoDoMembro);
    await armazenamento.set('NOTIFICACAO_STORE_KEY_', '3', { notificacoes: null });
    sessao.entrar('3');
    await store.add(aviso('push', '2024-01-01'));
    expect(ids()).toEqual(['push']);
  });

  it('keeps a push that arrives after the log-out from the next member', async () => {
    await store.add(aviso('antes', '2024-01-01'));
    sessao.sair();
    await store.add(aviso('depois', '2024-01-02'));

    sessao.entrar('2');
    expect(ids()).toEqual([]);
    await store.onInitNotificacao();
    expect(ids()).toEqual([1645874513, 1645874512]);

    sessao.sair();
    sessao.entrar('1');
    await store.onInitNotificacao();
    expect(ids()).toEqual(['depois', 'antes']);
  });

  it('loses nothing when several sources write at once', async () => {
    await Promise.all([
      store.add(aviso('a', '2024-01-02 14:00:00')),
      store.addMany([
        aviso('b', '2024-01-02T09:00:00'),
        aviso('c', '2024-01-03'),
        aviso('d', '31/12/2023'),
      ]),
    ]);
    expect(ids()).toEqual(['c', 'a', 'b', 'd']);

    await store.delete(aviso('a', ''));
    expect(ids()).toEqual(['c', 'b', 'd']);
  });

  it('keeps the newest five hundred', async () => {
    const antigas = Array.from({ length: 500 }, (_, i) => aviso(`antiga ${i}`, '2023-01-01'));
    await store.addMany([...antigas, aviso('nova', '2024-01-01')]);
    expect(ids()).toHaveLength(500);
    expect(ids()[0]).toBe('nova');
  });

  it('marks the notifications of one list as read', async () => {
    await store.onInitNotificacao();
    await store.markNotificationsRead('bemEstar');
    expect(store.getSnapshot().notificacoes.map(({ wasRead }) => wasRead)).toEqual([false, true]);
  });
});
