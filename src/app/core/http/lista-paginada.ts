import { DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { type Observable, Subscription, defer, take, throwIfEmpty } from 'rxjs';

interface Opcoes<T, P> {
  /** The list starts anew whenever it changes, and waits while it is undefined. */
  params?: () => P | undefined;
  stream: (pedido: { params: P; pagina: number }) => Observable<readonly T[] | null | undefined>;
  /** The number that the back end gives to the first page; 1 as a rule. */
  primeiraPagina?: number;
  /** Rows in a full page: a shorter one is the last. Without it, an empty one is. */
  tamanho?: number;
  /** For a back end that says which page is the last: asked after each answer, in place of `tamanho`. */
  temMais?: () => boolean;
}

/**
 * A list that grows page by page, for a field of a page or component. The newest request wins, rows
 * stay until newer ones replace them, and a page that failed is the next to be asked again.
 *
 *     protected readonly protocolos = listaPaginada({
 *       params: () => this.numeroCarteira(),
 *       stream: ({ params, pagina }) => this.protocoloService.listar(params, pagina),
 *     });
 *
 *     <ion-refresher (ionRefresh)="protocolos.reload($event)">
 *     <ion-infinite-scroll [disabled]="!protocolos.hasMore()" (ionInfinite)="protocolos.next($event)">
 */
export function listaPaginada<T, P = null>(opcoes: Opcoes<T, P>): ListaPaginada<T, P> {
  return new ListaPaginada(opcoes);
}

class ListaPaginada<T, P> {
  readonly value = signal<readonly T[]>([]);
  /** How the newest request stands, whichever page it asks for. */
  readonly status = signal<'idle' | 'loading' | 'error' | 'resolved'>('idle');
  readonly error = signal<unknown>(undefined);
  readonly hasMore = signal(true);

  private readonly opcoes: Opcoes<T, P>;
  private params?: P;
  private proxima: number;
  /** The rows shown belong to earlier parameters: they go, even if the request fails. */
  private deOutros = false;
  private pedido = Subscription.EMPTY;

  constructor(opcoes: Opcoes<T, P>) {
    this.opcoes = opcoes;
    this.proxima = this.primeira;
    effect(() => {
      const params = opcoes.params ? opcoes.params() : (null as P);
      untracked(() => this.comecar(params));
    });
    inject(DestroyRef).onDestroy(() => this.pedido.unsubscribe());
  }

  /** Asks for the first page again, e.g. from an `ionRefresh`, which it then ends. */
  reload(evento?: Event): void {
    if (this.params !== undefined) this.pedir(this.primeira);
    this.encerrarDepois(evento);
  }

  /** Asks for the page that is due: the following one, or the one that failed. */
  next(evento?: Event): void {
    if (this.params !== undefined && this.hasMore() && this.status() !== 'loading') {
      this.pedir(this.proxima);
    }
    this.encerrarDepois(evento);
  }

  private get primeira(): number {
    return this.opcoes.primeiraPagina ?? 1;
  }

  private comecar(params: P | undefined): void {
    this.pedido.unsubscribe();
    this.params = params;
    this.proxima = this.primeira;
    this.hasMore.set(true);
    if (params === undefined) {
      this.value.set([]);
      this.status.set('idle');
    } else {
      this.deOutros = true;
      this.pedir(this.primeira);
    }
  }

  private pedir(pagina: number): void {
    this.pedido.unsubscribe();
    this.status.set('loading');
    // What can't even be asked for is a failure too, not a wait without end.
    this.pedido = defer(() => this.opcoes.stream({ params: this.params as P, pagina }))
      .pipe(take(1), throwIfEmpty())
      .subscribe({
        next: (recebidas) => {
          const linhas = recebidas ?? [];
          this.value.update((atuais) =>
            pagina === this.primeira ? linhas : [...atuais, ...linhas],
          );
          this.deOutros = false;
          this.proxima = pagina + 1;
          this.hasMore.set(this.opcoes.temMais?.() ?? linhas.length >= (this.opcoes.tamanho ?? 1));
          this.status.set('resolved');
        },
        error: (error: unknown) => {
          if (this.deOutros) this.value.set([]);
          this.proxima = pagina;
          this.hasMore.set(true);
          this.error.set(error);
          this.status.set('error');
        },
      });
  }

  /** Ionic's refresher and infinite scroll wait for a word from us. */
  private encerrarDepois(evento?: Event): void {
    const elemento = evento?.target as { complete?: () => unknown } | null | undefined;
    this.pedido.add(() => elemento?.complete?.());
  }
}
