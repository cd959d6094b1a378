import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Service, inject } from '@angular/core';
import {
  type Observable,
  catchError,
  defer,
  finalize,
  map,
  of,
  share,
  switchMap,
  tap,
  throwError,
} from 'rxjs';

import { environment } from '#core/config/environment';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type { ApiResponse } from './api-response';
import { NetworkAvaliableService } from './network-avaliable-service';
import { NovaTentativa } from './nova-tentativa';

const PREFIXO = 'orbel-app-cache';
/**
 * The group of answers that may change at any time, such as the state of an order, or because of what the
 * member sends. They are removed whenever the member sends something, and when the member returns to the app.
 */
export const MUDA_SOZINHO = 'mudaSozinho';
/** In ms after the start. Expired answers are then removed, because the app may never ask for them again. */
const ESPERA_FAXINA = 30_000;

/**
 * In ms. `getJustKept` gives only answers younger than this. It is long enough for one page, whose parts ask
 * for the same data one after the other.
 */
const MOMENTO = 10_000;
/** In ms. The network corrects a phone's clock now and then, by up to this much. */
const ACERTO_DO_RELOGIO = 60_000;

interface Entrada<T = unknown> {
  valor: T;
  /** In ms since 1970. */
  expira: number;
  guardadaEm?: number;
  grupo?: string;
  /**
   * In ms since 1970. After this time the back end is asked again. Until it has answered, this answer is the
   * best there is.
   */
  antigaEm?: number;
}

/**
 * Answers of the back end, stored on the phone under their URL for some time (in seconds). So pages show at
 * once, and offline too.
 */
@Service()
export class CacheService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly novaTentativa = inject(NovaTentativa);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly emCurso = new Map<string, Observable<unknown>>();
  /** When each group was last removed. */
  private readonly removidos = new Map<string | undefined, number>();

  constructor() {
    // An answer that is still on its way belongs to the member who has logged out.
    aoEncerrarSessao(() => this.emCurso.clear());
    const faxina = setTimeout(() => void this.removeExpired(), ESPERA_FAXINA);
    inject(DestroyRef).onDestroy(() => clearTimeout(faxina));
  }

  /** How long an answer is stored, in seconds, if the caller doesn't say. */
  get tempoPadrao(): number {
    return environment.production || environment.tenant === 'dezeviz' ? 3600 : 0;
  }

  /**
   * Gives the stored answer. If there is none, or it is older than `ttl` seconds, the request is sent and its
   * answer stored. Callers that ask while a request is running get the same answer. Failures and refusals are
   * passed on, not stored.
   *
   * Up to the age of `semRede` seconds, an answer still serves when the phone is offline or its request gets no
   * answer.
   *
   * When the member has tapped "Tentar novamente", the request is sent even if an answer is stored: that answer
   * may be the reason for the failure on the page. If the new request fails, the stored answer serves after
   * all.
   */
  loadFromObservable<T>(
    key: string,
    request: Observable<T>,
    group?: string,
    ttl = this.tempoPadrao,
    semRede = ttl,
  ): Observable<T> {
    return defer(() => this.entrada<T>(key)).pipe(
      switchMap((entrada) => {
        const deNovo = this.novaTentativa.emCurso;
        const serve = entrada && !ehAntiga(entrada);
        if (entrada && ((serve && !deNovo) || !this.rede.checarSeOnline()))
          return of(entrada.valor);
        const pedido = this.pedir(key, request, group, ttl, semRede);
        if (!entrada || (!serve && semRede <= ttl)) return pedido;
        return pedido.pipe(
          catchError((erro: unknown) =>
            serve || (erro instanceof HttpErrorResponse && !erro.status)
              ? of(entrada.valor)
              : throwError(() => erro),
          ),
        );
      }),
    );
  }

  /**
   * Sends the request, even if an answer is stored or another request is running. Callers that ask in the
   * meantime get the same answer.
   */
  loadAnew<T>(key: string, request: Observable<T>, ttl: number): Observable<T> {
    return defer(() => {
      this.emCurso.delete(key);
      return this.pedir(key, request, undefined, ttl, ttl);
    });
  }

  /** Whether the next load takes the answer from the phone, without a request. */
  async serves(key: string): Promise<boolean> {
    const entrada = await this.entrada(key);
    return !!entrada && !ehAntiga(entrada);
  }

  /** The stored answer, even if `renew` has marked it as old. Null when there is none. */
  async get<T>(key: string): Promise<T | null> {
    const entrada = await this.entrada<T>(key);
    // Don't write the key to the console: some keys hold the number of a card.
    if (!entrada) console.warn('cache expirado');
    return entrada?.valor ?? null;
  }

  /**
   * Gives only an answer that was stored a few seconds ago. For code that needs the same data right after
   * another part of the app.
   */
  async getJustKept<T>(key: string): Promise<T | null> {
    const entrada = await this.entrada<T>(key);
    return entrada && Date.now() - (entrada.guardadaEm ?? 0) < MOMENTO ? entrada.valor : null;
  }

  async set(
    key: string,
    value: unknown,
    ttl = this.tempoPadrao,
    group?: string,
    semRede = ttl,
  ): Promise<void> {
    if (semRede <= 0) return;
    const agora = Date.now();
    const entrada: Entrada = {
      valor: value,
      expira: agora + semRede * 1000,
      guardadaEm: agora,
      grupo: group,
      ...(semRede > ttl && { antigaEm: agora + ttl * 1000 }),
    };
    await this.armazenamento.set(PREFIXO + key, entrada);
  }

  /**
   * Marks the stored answer as old, so that the next load asks the back end. Until that has answered, the old
   * answer still serves offline and for `get`.
   */
  async renew(key: string): Promise<void> {
    this.emCurso.delete(key);
    const entrada = await this.entrada(key);
    if (entrada) await this.armazenamento.set(PREFIXO + key, { ...entrada, antigaEm: 0 });
  }

  async remove(key: string): Promise<void> {
    this.emCurso.delete(key);
    await this.armazenamento.remove(PREFIXO + key);
  }

  /**
   * The answers of the group are no longer used from this call on, although it takes a moment to remove them
   * all.
   */
  async removeGroup(group: string): Promise<void> {
    this.emCurso.clear();
    this.removidos.set(group, Date.now());
    await this.remover((entrada) => entrada.grupo === group);
  }

  /** Removes all answers. Those that are still on their way won't be stored either. */
  async clear(): Promise<void> {
    this.emCurso.clear();
    await this.armazenamento.removeWhere((chave) => chave.startsWith(PREFIXO));
  }

  /** Expired answers are never used again, but still take up room. */
  removeExpired(): Promise<void> {
    return this.remover((entrada) => !vale(entrada));
  }

  /** Everything that is kept, as it lies on the phone. */
  async items(): Promise<unknown[]> {
    return (await this.entradas()).map(([, entrada]) => entrada);
  }

  private async entrada<T>(key: string): Promise<Entrada<T> | null> {
    const entrada = await this.armazenamento.get<Entrada<T>>(PREFIXO + key);
    if (!entrada || !vale(entrada)) return null;
    const removidoEm = this.removidos.get(entrada.grupo) ?? -Infinity;
    return (entrada.guardadaEm ?? 0) > removidoEm ? entrada : null;
  }

  private async entradas(): Promise<[chave: string, entrada: Entrada][]> {
    const todas = await this.armazenamento.entries();
    return todas.filter(([chave]) => chave.startsWith(PREFIXO)) as [string, Entrada][];
  }

  private async remover(escolher: (entrada: Entrada) => boolean): Promise<void> {
    for (const [chave, entrada] of await this.entradas()) {
      if (escolher(entrada)) await this.armazenamento.remove(chave);
    }
  }

  private pedir<T>(
    key: string,
    request: Observable<T>,
    group: string | undefined,
    ttl: number,
    semRede: number,
  ): Observable<T> {
    let pedido = this.emCurso.get(key) as Observable<T> | undefined;
    if (!pedido) {
      const novo = request.pipe(
        tap((valor) => {
          if (this.emCurso.get(key) === novo && podeGuardar(valor)) {
            void this.set(key, valor, ttl, group, semRede);
          }
        }),
        finalize(() => {
          if (this.emCurso.get(key) === novo) this.emCurso.delete(key);
        }),
        share(),
      );
      this.emCurso.set(key, novo);
      pedido = novo;
    }
    // Give each caller a copy: pages sort and complete the data that they get.
    return pedido.pipe(map((valor) => structuredClone(valor)));
  }
}

/**
 * Whether a stored answer is still valid. One that was stored while the phone's clock was ahead isn't: it would
 * last for too long.
 */
function vale({ expira, guardadaEm = 0 }: Entrada): boolean {
  const agora = Date.now();
  return expira > agora && guardadaEm <= agora + ACERTO_DO_RELOGIO;
}

function ehAntiga({ antigaEm }: Entrada): boolean {
  return antigaEm !== undefined && antigaEm <= Date.now();
}

/** Don't store a refusal or an envelope without data: a moment later the answer may be another. */
function podeGuardar(valor: unknown): boolean {
  if (valor == null) return false;
  const { data, hasNotifications } = valor as ApiResponse;
  const temEnvelope = hasNotifications !== undefined || data !== undefined;
  return !hasNotifications && !(temEnvelope && (data ?? '') === '');
}
