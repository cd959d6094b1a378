import type { Signal } from '@angular/core';
import { type Observable, catchError, firstValueFrom, forkJoin, map, of } from 'rxjs';

import type { ApiResponse } from './api-response';
import { EscritaRecusada } from './desfecho';
import { opcional } from './nova-tentativa';

/*
 * What an answer brings, for services, for what is asked at a tap, for a `recurso`, and as the last part of a
 * `consulta`. "None" and "could not be loaded" are different screens, so choose by what an answer without
 * data means:
 *
 *   a failure                 exigirDados, or soDados for the stream
 *   there is none             exigirResposta, dadosSeHouver for the stream or dadosDe for a promise;
 *                             exigirLista for lists
 *   the page does without it  dadosOuNulo, dadosOpcionais for a signal, dadosOuNada for a promise
 */

/** What an answer must bring: a refusal and an empty envelope are failures. */
export function exigirDados<T>(resposta: ApiResponse<T | null | undefined>): T {
  const dados = exigirResposta(resposta);
  if (dados === null || dados === undefined) throw new EscritaRecusada(resposta);
  return dados;
}

export function soDados<T>(resposta: Observable<ApiResponse<T | null>>): Observable<T> {
  return resposta.pipe(map((corpo) => exigirDados(corpo)));
}

/** What an answer brings, which may be nothing: only a refusal is a failure. */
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

/** The list of an answer. What is no list is an empty one, unless the back end refused to give it. */
export function exigirLista<T>(resposta: ApiResponse<T[] | null>): T[] {
  const lista = exigirResposta(resposta);
  return Array.isArray(lista) ? lista : [];
}

/** Leaves out the records of an answer's list with which nothing can be done; the others stay. */
export function somente<T>(
  serve: (item: T) => unknown,
): (resposta: ApiResponse<T[] | null>) => ApiResponse<T[] | null> {
  return (resposta) =>
    Array.isArray(resposta.data) ? { ...resposta, data: resposta.data.filter(serve) } : resposta;
}

/** A record that lacks what makes it one is none: many back ends send one without values in place of null. */
export function seTiver<T>(
  campo: keyof T,
): (resposta: ApiResponse<T | null>) => ApiResponse<T | null> {
  return (resposta) => (resposta.data?.[campo] ? resposta : { ...resposta, data: null });
}

/**
 * The records of a list for which something holds. "None" is only said when it is known of each: `vale`
 * gives nothing for a record that doesn't tell.
 */
export function quaisValem<T>(lista: readonly T[], vale: (item: T) => boolean | undefined): T[] {
  const sim = lista.filter(vale);
  if (!sim.length && lista.some((item) => vale(item) === undefined))
    throw new Error('A lista veio sem o que a decide');
  return sim;
}

/** For what a page can do without: null when there is none, or the request fails. */
export function dadosOuNulo<T>(resposta: Observable<ApiResponse<T>>): Observable<T | null> {
  return resposta.pipe(
    map(({ data }) => data ?? null),
    catchError(() => of(null)),
  );
}

/** As `dadosOuNulo`, but a signal: undefined until the answer is there, and asked for again with the page. */
export function dadosOpcionais<T>(
  resposta: Observable<ApiResponse<T>>,
): Signal<T | null | undefined> {
  return opcional(resposta.pipe(map(({ data }) => data ?? null)), null);
}

/** What could be read of several lists. */
export interface Juntos<T> {
  itens: T[];
  /** One could not be read: the page says so, and offers another try. */
  falta: boolean;
}

/**
 * Two lists in one, of which the second may be missing. There is nothing in them only when both could be
 * read: otherwise the failure of the second is that of all.
 */
export function comAOutra<T, O, R>(
  lista: Observable<T[]>,
  outra: Observable<ApiResponse<O[] | null>>,
  juntar: (lista: T[], outra: O[]) => R[],
): Observable<Juntos<R>> {
  const lida = outra.pipe(
    map((resposta) => ({ itens: exigirLista(resposta), erro: undefined })),
    catchError((erro: unknown) => of({ itens: [], erro })),
  );
  return forkJoin([lista, lida]).pipe(
    map(([itens, { itens: outros, erro }]) => {
      const todos = juntar(itens, outros);
      if (!todos.length && erro) throw erro;
      return { itens: todos, falta: !!erro };
    }),
  );
}

/** What an answer brings; nothing when the request fails or is refused. */
export async function dadosOuNada<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  try {
    return await dadosDe(resposta);
  } catch {
    return undefined;
  }
}

/** Whether an answer refuses: notifications that come with data only warn. */
function ehRecusa({ hasNotifications, data }: ApiResponse): boolean {
  return !!hasNotifications && (Array.isArray(data) ? !data.length : !data);
}
