import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { NotificacaoStore } from '#core/member/notificacao-store';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { NotificacaoService, type RegistroNotificacao } from './notificacao-service';

const registro = (id: number, dataRegistro?: string): RegistroNotificacao => ({
  id,
  titulo: `Aviso ${id}`,
  texto: '',
  dataRegistro,
});

function preparar() {
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideHttpClient(),
      provideHttpClientTesting(),
      sessao.provider,
    ],
  });
  sessao.entrar('1');
  const http = TestBed.inject(HttpTestingController);
  const service = TestBed.inject(NotificacaoService);
  const pedido = () =>
    vi.waitUntil(() => http.match((req) => req.url.endsWith('Notificacao/notificacoes'))[0]);
  return {
    sessao,
    pedido,
    store: TestBed.inject(NotificacaoStore),
    async atualizar(...recebidas: RegistroNotificacao[]) {
      const novas = firstValueFrom(service.atualizarNotificacoes());
      const { request, flush } = await pedido().then((um) => ({
        request: um.request,
        flush: um.flush.bind(um),
      }));
      flush({ data: recebidas });
      return {
        novas: (await novas).map(({ id }) => id),
        desde: request.params.get('dataRegistro'),
      };
    },
    service,
  };
}

it('adds each record once, and asks only for what came later', async () => {
  const { atualizar, store } = preparar();
  const hora = '2026-03-05 09:00:00';
  const primeira = await atualizar(registro(1, hora), registro(2, hora));
  expect(primeira).toEqual({ novas: [1, 2], desde: null });

  const segunda = await atualizar(registro(2, hora), registro(3, '2026-03-06 10:00:00'));
  expect(segunda).toEqual({ novas: [3], desde: hora });

  // Two notifications were registered in the same second: each can be deleted alone.
  const [, um] = store.getSnapshot().notificacoes;
  await store.delete(um);
  expect(store.getSnapshot().notificacoes).toMatchObject([
    { title: 'Aviso 3', additionalData: { perfil: 'vestra' } },
    { title: 'Aviso 2' },
  ]);
});

it('keeps away what was deleted, also where it comes again with the moment that is asked for', async () => {
  const { atualizar, store } = preparar();
  const ultima = registro(1, '2026-03-05 09:00:00');
  await atualizar(ultima);
  await store.delete(store.getSnapshot().notificacoes[0]);
  expect((await atualizar(ultima)).novas).toEqual([]);
  expect((await atualizar()).novas).toEqual([]);
  expect((await atualizar(ultima, registro(2, ultima.dataRegistro!))).novas).toEqual([2]);
});

it('loses nothing to a wrong clock, and brings nothing back at the next log-in', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-05T12:00:00Z') });
  const { atualizar, sessao } = preparar();
  const hora = '2026-03-05 09:00:00';
  await atualizar(registro(2, hora), registro(1, '2026-03-04 10:00:00'));
  expect((await atualizar()).desde).toBe(hora);
  sessao.sair();
  sessao.entrar('2');
  expect((await atualizar()).desde).toBeNull();
  sessao.sair();
  sessao.entrar('1');
  expect((await atualizar()).desde).toBe(hora);
  vi.useRealTimers();
});

it('asks again for what was not written down before the app ended', async () => {
  const { atualizar, pedido, service } = preparar();
  let escrever = () => {};
  const escrito = new Promise<void>((pronto) => (escrever = pronto));
  const armazenamento = TestBed.inject(ArmazenamentoDoMembro);
  const set = armazenamento.set.bind(armazenamento);
  const visita = vi.spyOn(armazenamento, 'set').mockImplementation(async (nome, ...resto) => {
    if (nome === 'NOTIFICACAO_STORE_KEY_') await escrito;
    return set(nome, ...resto);
  });
  const primeira = firstValueFrom(service.atualizarNotificacoes());
  (await pedido()).flush({ data: [registro(1, '2026-03-05 09:00:00')] });
  await vi.waitFor(() => expect(visita).toHaveBeenCalled());
  await new Promise((depois) => setTimeout(depois));
  expect(visita).not.toHaveBeenCalledWith('ULTIMA_NOTIFICACAO_', '1', expect.anything());

  escrever();
  await primeira;
  expect((await atualizar()).desde).not.toBeNull();
});

it('asks again for what the phone could not store', async () => {
  const { atualizar } = preparar();
  const hora = '2026-03-05 09:00:00';
  const armazenamento = TestBed.inject(ArmazenamentoDoMembro);
  const set = armazenamento.set.bind(armazenamento);
  const cheio = vi
    .spyOn(armazenamento, 'set')
    .mockImplementation(async (nome, ...resto) => nome.startsWith('ULTIMA') && set(nome, ...resto));
  await atualizar(registro(1, hora));
  cheio.mockRestore();
  expect((await atualizar(registro(1, hora), registro(2, hora))).desde).toBeNull();
  expect((await atualizar()).desde).toBe(hora);
});

it('gives nothing to a member who came in while it asked', async () => {
  const { sessao, pedido, service, store } = preparar();
  const novas = firstValueFrom(service.atualizarNotificacoes());
  const aberto = await pedido();
  sessao.sair();
  sessao.entrar('2');
  aberto.flush({ data: [registro(1, '2026-03-05 09:00:00')] });
  expect(await novas).toEqual([]);
  expect(store.getSnapshot().notificacoes).toEqual([]);
});
