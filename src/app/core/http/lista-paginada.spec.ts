/*
 * Drives listaPaginada with requests that the test answers or fails by hand, in any order it
 * likes. The list asks for its first page in an effect, so a tick must follow its creation and
 * each change of the filter before a request shows up. After that, next and reload send theirs at
 * once, and the tests compare the log of requests with the rows, status and hasMore.
 */
import { Component, ViewContainerRef, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, throwError } from 'rxjs';

import { listaPaginada } from './lista-paginada';
import { NovaTentativa } from './nova-tentativa';
import { furos } from './textos-interceptor';

describe('listaPaginada', () => {
  // Each request is logged as filter plus page number, such as "a1", next to the Subject that
  // answers it. The list takes one value from each, so a request can be answered only once.
  function abrir(tamanho?: number) {
    const filtro = signal<string | undefined>('a');
    const pedidos: { pedido: string; resposta: Subject<string[] | null> }[] = [];
    const lista = TestBed.runInInjectionContext(() =>
      listaPaginada({
        params: filtro,
        stream: ({ params, pagina }) => {
          const resposta = new Subject<string[] | null>();
          pedidos.push({ pedido: params + pagina, resposta });
          return resposta;
        },
        tamanho,
      }),
    );
    TestBed.tick();
    return {
      lista,
      pedidos: () => pedidos.map(({ pedido }) => pedido),
      filtrar: (valor?: string) => {
        filtro.set(valor);
        TestBed.tick();
      },
      // Answers the newest request by default. An index, counted from 0 over all requests so far,
      // reaches an older one.
      responder: (linhas: string[] | null, indice = pedidos.length - 1) =>
        pedidos[indice].resposta.next(linhas),
      falhar: () => pedidos.at(-1)?.resposta.error(new Error('500')),
    };
  }

  // A failure leaves the pages that are due untouched, so page 2 is asked for three times: by the
  // first next, by the second, and by the effect that listens to NovaTentativa.
  it('asks a failed page again, also when the member comes back to the failure', () => {
    const { lista, pedidos, responder, falhar } = abrir();
    responder(['1']);
    lista.next();
    falhar();
    expect([lista.status(), lista.value()]).toEqual(['error', ['1']]);

    lista.next();
    falhar();
    TestBed.inject(NovaTentativa).pedida.next();
    TestBed.tick();
    responder(['2']);
    expect(pedidos()).toEqual(['a1', 'a2', 'a2', 'a2']);
    expect(lista.value()).toEqual(['1', '2']);
  });

  it('asks a failed page again only when no other page covers the list', () => {
    const stream = vi.fn(() => throwError(() => new Error('500')));
    @Component({ template: '' })
    class Pagina {
      readonly lista = listaPaginada({ stream });
    }
    @Component({ selector: 'app-moldura', template: '' })
    class Moldura {
      readonly pagina = inject(ViewContainerRef).createComponent(Pagina).changeDetectorRef;
    }
    const { pagina } = TestBed.createComponent(Moldura).componentInstance;
    TestBed.tick();
    // Ionic does this to a page that another one covers.
    pagina.detach();
    // The signal counts this even while the page is detached, but the effect belongs to the page's
    // view and runs only with its change detection. So the retry is kept until the page is
    // attached again.
    TestBed.inject(NovaTentativa).pedida.next();
    TestBed.tick();
    expect(stream).toHaveBeenCalledTimes(1);

    pagina.reattach();
    TestBed.tick();
    expect(stream).toHaveBeenCalledTimes(2);
  });

  // The second answer equals the tail of the list, so its rows are dropped and the list ends, as
  // with a back end that ignores page numbers.
  it('ends when the same page comes again', () => {
    const { lista, responder } = abrir();
    responder(['1', '2']);
    lista.next();
    responder(['1', '2']);
    expect([lista.value(), lista.hasMore()]).toEqual([['1', '2'], false]);
  });

  it('reads all shown pages again side by side, and goes on after them', () => {
    const { lista, pedidos, responder, falhar } = abrir();
    responder(['1']);
    lista.next();
    responder(['2']);
    lista.reload();
    expect(pedidos().slice(2)).toEqual(['a1', 'a2']);
    // Index 3 is page 2 of the reload and index 2 its page 1. The old rows stay until both have
    // answered, whichever comes first.
    responder(['2 novo'], 3);
    expect(lista.value()).toEqual(['1', '2']);
    responder(['1 novo'], 2);
    expect(lista.value()).toEqual(['1 novo', '2 novo']);

    lista.next();
    falhar();
    expect(pedidos().at(-1)).toBe('a3');
  });

  it('ends where a list that was read again has become shorter', () => {
    const { lista, responder } = abrir(1);
    responder(['1']);
    lista.next();
    responder(['2']);
    lista.reload();
    // Both pages come back empty. The list is cut after the first page that isn't full, so page 1
    // is now the last and hasMore is false.
    responder([], 2);
    responder([], 3);
    expect([lista.value(), lista.hasMore()]).toEqual([[], false]);
  });

  // The empty first page sets hasMore to false, which would stop next. The failed reload sets it
  // to true again, so next can repeat page 1.
  it('asks a failed refresh again, also of a list that had ended', () => {
    const { lista, pedidos, responder, falhar } = abrir();
    responder([]);
    lista.reload();
    falhar();
    lista.next();

    expect(pedidos()).toEqual(['a1', 'a1', 'a1']);
  });

  it('shows only what belongs to the newest filter', () => {
    const { lista, filtrar, responder, falhar } = abrir();
    responder(['de a']);
    filtrar('b');
    expect([lista.value(), lista.deOutros()]).toEqual([['de a'], true]);
    filtrar('c');
    // Index 1 is the request for "b", which the change to "c" has unsubscribed, so its late answer
    // reaches nobody. The rows of "a" stay until "c" answers or fails.
    responder(['atrasada'], 1);
    expect(lista.value()).toEqual(['de a']);

    lista.reload();
    falhar();
    expect([lista.status(), lista.value()]).toEqual(['error', []]);

    filtrar(undefined);
    expect(lista.status()).toBe('idle');
  });

  it.each<[string, number | undefined, (string[] | null)[]]>([
    ['an empty page', undefined, [['1'], []]],
    ['no data', undefined, [null]],
    ['a short page', 2, [['1', '2'], ['3']]],
  ])('ends with %s', (_, tamanho, paginas) => {
    const { lista, pedidos, responder } = abrir(tamanho);
    for (const pagina of paginas) {
      expect(lista.hasMore()).toBe(true);
      responder(pagina);
      // After the last page this call must send nothing, so there are exactly as many requests as
      // pages. With a size of 2, two rows promise more and one row ends the list.
      lista.next();
    }
    expect(lista.hasMore()).toBe(false);
    expect(pedidos()).toHaveLength(paginas.length);
  });

  it('takes a page that came with a gap for a full one', () => {
    const { lista, responder } = abrir(2);
    // Must come between the request and its answer: the list notes the counter when it asks and
    // compares when the rows arrive. One row of two then still counts as a full page, while the
    // next page, without a gap, ends the list.
    furos.tirados++;
    responder(['1']);
    expect(lista.hasMore()).toBe(true);
    lista.next();
    responder(['2']);
    expect(lista.hasMore()).toBe(false);
  });

  it('fails where its request cannot even be made', () => {
    const stream = () => {
      throw new Error('Sem CPF');
    };
    const lista = TestBed.runInInjectionContext(() => listaPaginada({ stream }));
    TestBed.tick();
    expect(lista.status()).toBe('error');
  });

  it('frees the scroll or refresher that asked, however its request ends', () => {
    const { lista, pedidos, responder } = abrir();
    const complete = vi.fn();
    const evento = { target: { complete } } as unknown as Event;

    // The first page is still loading, so this sends nothing and the event waits for that request
    // to end.
    lista.next(evento);
    expect(pedidos()).toHaveLength(1);
    expect(complete).not.toHaveBeenCalled();
    responder(['1']);
    expect(complete).toHaveBeenCalledTimes(1);

    lista.next(evento);
    // The reload cancels the request that next has just sent, which completes that event. Its own
    // event still waits, hence two calls and not three.
    lista.reload(evento);
    expect(complete).toHaveBeenCalledTimes(2);
  });
});
