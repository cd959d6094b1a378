import { BehaviorSubject, type Observable, defer, distinctUntilChanged, map } from 'rxjs';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { doPedido } from './do-pedido';

/**
 * Shared, observable state: one flat record of named slices. A store is a root service derived from
 * this class; pages change it only through its operations. What pages of one errand hand to each other is in a
 * `StoreDoPedido`.
 */
export abstract class Store<T extends object> {
  private readonly estado: () => BehaviorSubject<T>;
  readonly state: Observable<T>;
  /** Goes back to the first state. */
  protected readonly recomecar: () => void;

  constructor(inicial: T, porPedido = false) {
    const primeiro = structuredClone(inicial);
    const unico = new BehaviorSubject(inicial);
    this.recomecar = () => this.reiniciar(structuredClone(primeiro));
    aoEncerrarSessao(this.recomecar);
    this.estado = porPedido
      ? doPedido(() => new BehaviorSubject(structuredClone(primeiro)))
      : () => unico;
    this.state = defer(this.estado);
  }

  /** The live record, not a copy: changing it in place emits nothing. */
  getSnapshot(): T {
    return this.estado().value;
  }

  select<K extends keyof T>(key: K): Observable<T[K]> {
    return this.state.pipe(
      map((estado) => estado[key]),
      distinctUntilChanged(),
    );
  }

  setState(part: Partial<T>): void {
    const estado = this.estado();
    estado.next({ ...estado.value, ...part });
  }

  /** What is left when a session ends; a store that keeps something overrides it. */
  protected reiniciar(inicial: T): void {
    this.estado().next(inicial);
  }
}

/**
 * What the pages of one errand hand to each other. Each errand has a state of its own: a page that a message
 * opens above a half-filled form begins with the first one, and leaves that of the form alone.
 *
 *     @Service()
 *     export class SessoesStore extends StoreDoPedido<{ sessoes: Sessao[] }> {
 *       constructor() {
 *         super({ sessoes: [] });
 *       }
 *     }
 *
 * Whoever subscribes hears of their own errand alone: pages do, not root services. Who writes after an `await`
 * does so through `nestePedido`.
 */
export abstract class StoreDoPedido<T extends object> extends Store<T> {
  constructor(inicial: T) {
    super(inicial, true);
  }
}
