import type { Signal } from '@angular/core';
import {
  NEVER,
  type Observable,
  catchError,
  combineLatest,
  connect,
  firstValueFrom,
  map,
  merge,
  of,
  startWith,
  switchMap,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';

import { comPrazo } from '#core/storage/com-prazo';
import type { ApiResponse } from './api-response';
import { EscritaRecusada } from './desfecho';
import { opcional } from './nova-tentativa';

/*
 * Functions that read the data of an answer: in services, for a request after a tap, in a `recurso`, or as the
 * last argument of `consulta`. "None" and "could not be loaded" are different screens. So choose by what it
 * means when an answer has no data:
 *
 *     a failure                 exigirDados, or soDados for the stream
 *     there is none             exigirResposta, dadosSeHouver for the stream or dadosDe for a promise;
 *                               exigirLista for lists
 *     the page does without it  dadosOuNulo, dadosOpcionais for a signal, dadosOuNada for a promise
 *
 * Each request fails by itself after some minutes without an answer. A page can go on earlier, but the answer
 * still counts when it comes: on a bad day, every answer of a service may take longer than the page waits. So
 * choose by what a late answer is good for:
 *
 *     the page shows it         enquantoDemora for the stream. For the second of two lists comAOutra, with
 *                               itensNaTela for the page
 *     it is stored              dadosEmTempo, or comPrazo around another promise. Also for what is sent
 *     it would say whether      dadosParaConferir
 *     something has arrived
 *     nothing                   semSegurar, or `timeout` for another time than its 15 seconds. Both cancel the
 *                               request
 *
 * PRAZO_DO_PEDIDO is only for log-ins and the like, during which the member can do nothing else.
 */

/** The data of an answer that must have some: a refusal and an empty envelope are failures. */
export function exigirDados<T>(resposta: ApiResponse<T | null | undefined>): T {
  const dados = exigirResposta(resposta);
  if (dados === null || dados === undefined) throw new EscritaRecusada(resposta);
  return dados;
}

export function soDados<T>(resposta: Observable<ApiResponse<T | null>>): Observable<T> {
  return resposta.pipe(map((corpo) => exigirDados(corpo)));
}

/** The data of an answer that may have none: only a refusal is a failure. */
export function exigirResposta<T>(resposta: ApiResponse<T>): T {
  if (ehRecusa(resposta)) throw new EscritaRecusada(resposta);
  return resposta.data;
}

export function dadosSeHouver<T>(resposta: Observable<ApiResponse<T>>): Observable<T> {
  return resposta.pipe(map(exigirResposta));
}

export function dadosDe<T>(resposta: Observable<ApiResponse<T>>): Promise<T> {
  return firstValueFrom(dadosSeHouver(resposta));
}

/** The list of an answer. Anything else counts as an empty list, but a refusal is a failure. */
export function exigirLista<T>(resposta: ApiResponse<T[] | null>): T[] {
  const lista = exigirResposta(resposta);
  return Array.isArray(lista) ? lista : [];
}

/** Keeps only the records of an answer's list that `serve` accepts. */
export function somente<T>(
  serve: (item: T) => unknown,
): (resposta: ApiResponse<T[] | null>) => ApiResponse<T[] | null> {
  return (resposta) =>
    Array.isArray(resposta.data) ? { ...resposta, data: resposta.data.filter(serve) } : resposta;
}

/**
 * Gives null for a record without the field `campo`. Many back ends send a record without values in place of
 * null.
 */
export function seTiver<T>(
  campo: keyof T,
): (resposta: ApiResponse<T | null>) => ApiResponse<T | null> {
  return (resposta) => (resposta.data?.[campo] ? resposta : { ...resposta, data: null });
}

/**
 * The records of a list for which `vale` is true. `vale` gives undefined for a record that doesn't say. If none
 * is true and one is undefined, this fails: nobody knows then that there is none.
 */
export function quaisValem<T>(lista: readonly T[], vale: (item: T) => boolean | undefined): T[] {
  const sim = lista.filter(vale);
  if (!sim.length && lista.some((item) => vale(item) === undefined))
    throw new Error('A lista veio sem o que a decide');
  return sim;
}

/** For data that a page can do without: null when there are none, or when the request fails. */
export function dadosOuNulo<T>(resposta: Observable<ApiResponse<T>>): Observable<T | null> {
  return resposta.pipe(
    map(({ data }) => data ?? null),
    catchError(() => of(null)),
  );
}

/**
 * Like `dadosOuNulo`, but a signal. It is undefined until the answer is there. After a failure, it loads again
 * when the member taps any "Tentar novamente" on the page, or comes back to one.
 */
export function dadosOpcionais<T>(
  resposta: Observable<ApiResponse<T>>,
): Signal<T | null | undefined> {
  return opcional(resposta.pipe(map(({ data }) => data ?? null)), null);
}

/** In ms. Longer than most slow answers take, and shorter than a member's patience. */
const ESPERA_PELO_DISPENSAVEL = 15_000;

/**
 * For data that a page can do without, and that are of no use when they come late: fails if they take too long, so
 * that a request that hangs counts as one that has failed. Not for what is sent, nor for what the page is about.
 */
export function semSegurar<T>(resposta: Observable<T>): Observable<T> {
  return resposta.pipe(timeout({ first: ESPERA_PELO_DISPENSAVEL }));
}

/**
 * For data that are still of use when they come late: if they take too long, `provisorio` stands in for them until
 * they are there. Join several with `combineLatest`, since `forkJoin` waits for the last.
 */
export function enquantoDemora<T, P>(resposta: Observable<T>, provisorio: P): Observable<T | P> {
  return resposta.pipe(
    connect((chegada) => {
      const demora = timer(ESPERA_PELO_DISPENSAVEL).pipe(map(() => provisorio));
      return merge(chegada, demora.pipe(takeUntil(chegada)));
    }),
  );
}

/** Several lists in one, as far as they could be read. */
export interface Juntos<T> {
  itens: T[];
  /** One of the lists could not be read, or is late: the page says so, and offers another try. */
  falta: boolean;
}

/**
 * Joins two lists, of which the second may fail. If it does and the result is empty, the whole fails: an empty
 * list would say that there is nothing.
 *
 * If the second takes too long, the first list stands alone until the second comes, unless the page would have
 * nothing to show. `temAlgo` says whether the first list has something to show.
 */
export function comAOutra<T, O, R>(
  lista: Observable<T[]>,
  outra: Observable<ApiResponse<O[] | null>>,
  juntar: (lista: T[], outra: O[]) => R[],
  temAlgo: (lista: T[]) => boolean = (itens) => juntar(itens, []).length > 0,
): Observable<Juntos<R>> {
  const lida = outra.pipe(
    map((resposta) => ({ outros: exigirLista(resposta), erro: undefined })),
    catchError((erro: unknown) => of({ outros: [], erro })),
    startWith(undefined),
  );
  return combineLatest([lista, lida]).pipe(
    switchMap(([itens, resposta]) => {
      if (!resposta) {
        return temAlgo(itens)
          ? timer(ESPERA_PELO_DISPENSAVEL).pipe(
              map(() => ({ itens: juntar(itens, []), falta: true })),
            )
          : NEVER;
      }
      const todos = juntar(itens, resposta.outros);
      if (!todos.length && resposta.erro) throw resposta.erro;
      return of({ itens: todos, falta: !!resposta.erro });
    }),
  );
}

/** The data of an answer. Undefined when the request fails or is refused. */
export async function dadosOuNada<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  try {
    return await dadosDe(resposta);
  } catch {
    return undefined;
  }
}

/**
 * Like `dadosOuNada`, but also undefined if the data take too long. The request goes on: for answers that are stored
 * on the phone, and serve the next time.
 */
export function dadosEmTempo<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  return comPrazo(dadosOuNada(resposta), ESPERA_PELO_DISPENSAVEL).catch(() => undefined);
}

/** In ms. Something that has arrived must not be called refused just because this answer is slow. */
const ESPERA_PARA_CONFERIR = 30_000;

/**
 * After a failure: the list that tells whether the request was carried out all the same. Undefined if it can't be
 * read in time: the member is waiting to hear of the failure.
 */
export function dadosParaConferir<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  return dadosOuNada(resposta.pipe(timeout({ first: ESPERA_PARA_CONFERIR })));
}

/** Whether an answer is a refusal. If it also brings data, its notifications are only warnings. */
function ehRecusa({ hasNotifications, data }: ApiResponse): boolean {
  return !!hasNotifications && (Array.isArray(data) ? !data.length : !data);
}
