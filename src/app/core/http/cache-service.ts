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
 * The group of what changes by itself, such as the state of an order, or by what members send: each sending
 * takes it away, and so does a return to the app.
 */
export const MUDA_SOZINHO = 'mudaSozinho';
/** Answers that nobody asks for again are swept out this long after the start. */
const ESPERA_FAXINA = 30_000;

/** In ms: long enough for what one page asks for, part by part. */
const MOMENTO = 10_000;
/** By so much the network sets a phone's clock right now and then, in ms. */
const ACERTO_DO_RELOGIO = 60_000;

interface Entrada<T = unknown> {
  valor: T;
  /** In ms since 1970. */
  expira: number;
  guardadaEm?: number;
  grupo?: string;
  /** From then on the back end is asked again; until it has answered, this is the best there is. */
  antigaEm?: number;
}

/**
 * Answers of the back end, kept on the phone under their address for a while (in seconds), so that
 * pages show at once and offline too.
 */
@Service()
export class CacheService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly novaTentativa = inject(NovaTentativa);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly emCurso = new Map<string, Observable<unknown>>();
  /** When a group was last removed. */
  private readonly removidos = new Map<string | undefined, number>();

  constructor() {
    // An answer that is still on its way belongs to the member who asked.
    aoEncerrarSessao(() => this.emCurso.clear());
    const faxina = setTimeout(() => void this.removeExpired(), ESPERA_FAXINA);
    inject(DestroyRef).onDestroy(() => clearTimeout(faxina));
  }

  /** How long an entry without a time of its own lives. */
  get tempoPadrao(): number {
    return environment.production || environment.tenant === 'dezeviz' ? 3600 : 0;
  }

  /**
   * The live answer under the key; without one the request is sent, and its answer kept. Whoever asks
   * while a request runs waits for the same one. Failures and refusals are passed on, not kept.
   * Without network, or with one that leads nowhere, an answer may serve for longer: `semRede`. Whoever taps
   * "Tentar novamente" has a new one, if there is any: what is kept may be what failed them.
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

  /** Sends the request, whatever is kept or on its way; who asks meanwhile waits for the same answer. */
  loadAnew<T>(key: string, request: Observable<T>, ttl: number): Observable<T> {
    return defer(() => {
      this.emCurso.delete(key);
      return this.pedir(key, request, undefined, ttl, ttl);
    });
  }

  /** Whether the next load answers from the phone, and asks nobody. */
  async serves(key: string): Promise<boolean> {
    const entrada = await this.entrada(key);
    return !!entrada && !ehAntiga(entrada);
  }

  /** The live answer under the key, also one that `renew` marked; null when there is none. */
  async get<T>(key: string): Promise<T | null> {
    const entrada = await this.entrada<T>(key);
    // Some keys hold the number of a card: they stay out of the console.
    if (!entrada) console.warn('cache expirado');
    return entrada?.valor ?? null;
  }

  /** Only what has come in this very moment, for whoever needs the same right after somebody else. */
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

  /** The next load asks the back end; until it answers, the old answer serves offline and `get`. */
  async renew(key: string): Promise<void> {
    this.emCurso.delete(key);
    const entrada = await this.entrada(key);
    if (entrada) await this.armazenamento.set(PREFIXO + key, { ...entrada, antigaEm: 0 });
  }

  async remove(key: string): Promise<void> {
    this.emCurso.delete(key);
    await this.armazenamento.remove(PREFIXO + key);
  }

  /** From the call on, though it takes a moment until all have gone. */
  async removeGroup(group: string): Promise<void> {
    this.emCurso.clear();
    this.removidos.set(group, Date.now());
    await this.remover((entrada) => entrada.grupo === group);
  }

  /** Answers that are still on their way won't be stored either. */
  async clear(): Promise<void> {
    this.emCurso.clear();
    await this.armazenamento.removeWhere((chave) => chave.startsWith(PREFIXO));
  }

  /** What is over still takes up room. */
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
    // Each gets a copy: pages sort and complete what they are given.
    return pedido.pipe(map((valor) => structuredClone(valor)));
  }
}

/** What was kept while the phone's clock was ahead would live for as long as that, too. */
function vale({ expira, guardadaEm = 0 }: Entrada): boolean {
  const agora = Date.now();
  return expira > agora && guardadaEm <= agora + ACERTO_DO_RELOGIO;
}

function ehAntiga({ antigaEm }: Entrada): boolean {
  return antigaEm !== undefined && antigaEm <= Date.now();
}

/** A refusal, or an envelope with nothing in it, may be over a moment later: it isn't worth a day. */
function podeGuardar(valor: unknown): boolean {
  if (valor == null) return false;
  const { data, hasNotifications } = valor as ApiResponse;
  const temEnvelope = hasNotifications !== undefined || data !== undefined;
  return !hasNotifications && !(temEnvelope && (data ?? '') === '');
}
