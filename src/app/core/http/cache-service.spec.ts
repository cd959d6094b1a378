import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import {
  type Observable,
  Subject,
  defer,
  firstValueFrom,
  lastValueFrom,
  of,
  throwError,
} from 'rxjs';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { CacheService } from './cache-service';
import { NovaTentativa } from './nova-tentativa';

describe('CacheService', () => {
  let cache: CacheService;
  const agora = vi.spyOn(Date, 'now');
  const aviso = vi.spyOn(console, 'warn');

  beforeEach(() => {
    agora.mockReturnValue(0);
    aviso.mockReturnValue();
    cache = TestBed.inject(CacheService);
  });
  afterAll(() => vi.restoreAllMocks());

  /** A back end that numbers its answers. */
  function contador() {
    let pedidos = 0;
    return defer(() => of({ data: ++pedidos }));
  }
  const carregar = (pedido = contador(), ttl = 60) =>
    firstValueFrom(cache.loadFromObservable('api/planos', pedido, undefined, ttl));

  it('answers from the phone until the entry expires', async () => {
    const pedido = contador();
    await carregar(pedido);

    agora.mockReturnValue(59_999);
    expect(await carregar(pedido)).toEqual({ data: 1 });
    expect(await cache.get('api/planos')).toEqual({ data: 1 });

    agora.mockReturnValue(60_000);
    expect(await cache.get('api/planos')).toBeNull();
    expect(await carregar(pedido)).toEqual({ data: 2 });
  });

  it('asks again for what was kept while the clock of the phone was ahead', async () => {
    const pedido = contador();
    agora.mockReturnValue(3_600_000);
    await carregar(pedido);
    agora.mockReturnValue(0);
    expect(await carregar(pedido)).toEqual({ data: 2 });
  });

  it.each<[string, ReturnType<typeof contador>]>([
    ['a failure', throwError(() => new Error('500'))],
    ['a refusal', of({ data: 0, hasNotifications: true })],
    ['an answer without data', of({ data: null as unknown as number, hasNotifications: false })],
  ])('passes %s on without keeping it', async (_, pedido) => {
    await lastValueFrom(cache.loadFromObservable('api/planos', pedido), {
      defaultValue: null,
    }).catch(() => null);
    expect(await cache.get('api/planos')).toBeNull();
  });

  it('asks again when the member does, and goes on with the copy when that fails', async () => {
    const pedido = contador();
    await carregar(pedido);
    TestBed.inject(NovaTentativa).tocar();
    expect(await carregar(pedido)).toEqual({ data: 2 });
    expect(await carregar(throwError(() => new Error('500')))).toEqual({ data: 2 });
  });

  it('sends one request for all who ask at once, and gives each a copy', async () => {
    const resposta = new Subject<{ data: number }>();
    const pedir = vi.fn(() => resposta);
    const todos = Promise.all([carregar(defer(pedir)), carregar(defer(pedir))]);
    await cache.get('api/planos'); // by now both callers have looked in the cache
    resposta.next({ data: 1 });

    const [uma, outra] = await todos;
    uma.data = 99;
    expect(outra).toEqual({ data: 1 });
    expect(await cache.get('api/planos')).toEqual({ data: 1 });
    expect(pedir).toHaveBeenCalledTimes(1);
  });

  it('keeps an answer to be renewed for those who are offline or failed', async () => {
    const pedido = contador();
    await carregar(pedido);
    await cache.renew('api/planos');

    await expect(carregar(throwError(() => new Error('500')))).rejects.toThrow('500');
    expect(await cache.get('api/planos')).toEqual({ data: 1 });

    window.dispatchEvent(new Event('offline'));
    expect(await carregar(pedido)).toEqual({ data: 1 });
    window.dispatchEvent(new Event('online'));

    expect(await carregar(pedido)).toEqual({ data: 2 });
    expect(await carregar(pedido)).toEqual({ data: 2 });
  });

  it.each([
    ['the network is gone', true, 0, 2],
    ['the network leads nowhere', false, 0, 2],
    ['the back end fails', false, 500, null],
  ])('may serve an answer for longer when %s', async (_, offline, status, data) => {
    const carregarSempre = (pedido: Observable<unknown>) =>
      firstValueFrom(cache.loadFromObservable('api/familias', pedido, undefined, 0, 60));
    const pedido = contador();
    await carregarSempre(pedido);
    expect(await carregarSempre(pedido)).toEqual({ data: 2 });

    if (offline) window.dispatchEvent(new Event('offline'));
    const falha = throwError(() => new HttpErrorResponse({ status }));
    const resposta = await carregarSempre(falha).catch(() => ({ data: null }));
    window.dispatchEvent(new Event('online'));
    expect(resposta).toEqual({ data });

    agora.mockReturnValue(60_000);
    await expect(carregarSempre(falha)).rejects.toThrow();
  });

  it('drops the answer that arrives after the session has ended', async () => {
    const resposta = new Subject<{ data: number }>();
    const recebida = carregar(resposta);
    await vi.waitUntil(() => resposta.observed);

    await cache.clear();
    resposta.next({ data: 7 });
    await recebida;

    expect(await cache.get('api/planos')).toBeNull();
  });

  it('removes its own entries only, by key, by group or all', async () => {
    const armazenamento = TestBed.inject(ArmazenamentoService);
    await armazenamento.set('CONTA_BANCARIA', 1);
    await cache.set('a', 'a', 60, 'guia');
    await cache.set('b', 'b', 60, 'guia');
    await cache.set('c', 'c', 60);
    await cache.set('d', 'd', 60);

    await cache.remove('d');
    const remocao = cache.removeGroup('guia');
    expect(await cache.get('a')).toBeNull();
    await remocao;
    expect(await armazenamento.keys()).toEqual(['CONTA_BANCARIA', 'orbel-app-cachec']);

    await cache.clear();
    expect(await armazenamento.keys()).toEqual(['CONTA_BANCARIA']);
  });
});
