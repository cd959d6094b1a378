import { DestroyRef, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  type Observable,
  Subscription,
  concat,
  defer,
  finalize,
  forkJoin,
  map,
  take,
  takeWhile,
  throwIfEmpty,
  toArray,
} from 'rxjs';

import { LoaderService } from './loader-service';
import { NovaTentativa } from './nova-tentativa';
import { furos } from './textos-interceptor';

interface Opcoes<T, P> {
  /** The list starts anew whenever this value changes. While it is undefined, nothing is loaded. */
  params?: () => P | undefined;
  stream: (pedido: { params: P; pagina: number }) => Observable<readonly T[] | null | undefined>;
  /** The number that the back end gives to the first page; 1 as a rule. */
  primeiraPagina?: number;
  /**
   * The number of rows in a full page. A shorter page is the last one. Without this number, the last page is an
   * empty one.
   */
  tamanho?: number;
  /**
   * For a back end that says which page is the last. Called after each answer, in place of comparing with
   * `tamanho`.
   */
  temMais?: () => boolean;
  /** Each page names the next one, so pages can't be loaded at the same time. */
  emSequencia?: boolean;
  /** The key of a row. A row that comes twice is shown once. */
  chave?: (linha: T) => string | number | null | undefined;
}

/**
 * A list that grows page by page, for a field of a page or component. The newest request wins, rows
 * stay until newer ones replace them, and a page that failed is the next to be asked again, also when the member
 * comes back to the failure.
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
  /**
   * The rows still belong to earlier parameters, such as another filter. They are removed even if the request
   * fails.
   */
  readonly deOutros = signal(false);
  /**
   * For lists that show placeholders after a change of filter: no rows until those of the new filter have come.
   */
  readonly atuais = computed(() => (this.deOutros() ? [] : this.value()));

  private readonly loaderService = inject(LoaderService);
  private readonly opcoes: Opcoes<T, P>;
  private readonly primeira: number;
  private params?: P;
  /** The last page that `value` holds. */
  private ultima = 0;
  /** The first and the last page of the newest request, or else of the next one. */
  private devidas: [number, number] = [0, 0];
  private pedido = Subscription.EMPTY;

  constructor(opcoes: Opcoes<T, P>) {
    this.opcoes = opcoes;
    this.primeira = opcoes.primeiraPagina ?? 1;
    effect(() => {
      const params = opcoes.params ? opcoes.params() : (null as P);
      untracked(() => this.comecar(params));
    });
    inject(DestroyRef).onDestroy(() => this.pedido.unsubscribe());
    const novaTentativa = inject(NovaTentativa);
    const pedidas = toSignal(novaTentativa.pedida.pipe(map((_, antes) => antes + 1)));
    // An effect, because it waits while another page or tab covers the list's page. If the list failed again
    // there, the general error window would open over the other page.
    effect(() => {
      // After a tap on "Tentar novamente", the page itself asks for the list.
      if (!pedidas() || novaTentativa.emCurso) return;
      untracked(() => this.status() === 'error' && this.next());
    });
  }

  /**
   * Loads all pages that are shown once more, and replaces them only when all are there. So the list is as long
   * as before when the member comes back to it. An `ionRefresh` event is ended here too. It means that the
   * member has pulled at the top, where the first page is enough.
   */
  reload(evento?: Event): void {
    const ate = evento ? this.primeira : Math.max(this.ultima, this.primeira);
    if (this.params !== undefined) this.pedir(this.primeira, ate);
    this.encerrarDepois(evento);
  }

  /** Loads the next page. If the last request has failed, loads its pages once more. */
  next(evento?: Event): void {
    if (this.params !== undefined && this.hasMore() && this.status() !== 'loading') {
      this.pedir(...this.devidas);
    }
    this.encerrarDepois(evento);
  }

  private comecar(params: P | undefined): void {
    this.pedido.unsubscribe();
    this.params = params;
    this.ultima = this.primeira;
    this.hasMore.set(true);
    if (params === undefined) {
      this.value.set([]);
      this.status.set('idle');
    } else {
      this.deOutros.set(this.value().length > 0);
      this.pedir(this.primeira, this.primeira);
    }
  }

  private pedir(de: number, ate: number): void {
    this.pedido.unsubscribe();
    this.devidas = [de, ate];
    this.status.set('loading');
    const terminar = this.atuais().length ? this.loaderService.renovar() : () => undefined;
    this.pedido = this.lerPaginas(de, ate)
      .pipe(finalize(terminar))
      .subscribe({
        next: (paginas) => {
          const linhas = paginas.flatMap((pagina) => pagina.linhas);
          this.status.set('resolved');
          if (de > this.primeira && terminaCom(this.value(), linhas)) {
            this.hasMore.set(false);
            return;
          }
          this.value.update((atuais) =>
            this.semRepetir(de === this.primeira ? linhas : [...atuais, ...linhas]),
          );
          this.deOutros.set(false);
          this.ultima = de + paginas.length - 1;
          this.devidas = [this.ultima + 1, this.ultima + 1];
          this.hasMore.set(!!paginas.at(-1)?.temMais);
        },
        error: (error: unknown) => {
          if (this.deOutros()) this.value.set([]);
          this.deOutros.set(false);
          this.hasMore.set(true);
          this.error.set(error);
          this.status.set('error');
        },
      });
  }

  /** The pages in their order, up to the one that turned out to be the last. */
  private lerPaginas(de: number, ate: number) {
    const paginas = Array.from({ length: ate - de + 1 }, (_, i) => this.lerPagina(de + i));
    if (this.opcoes.emSequencia) {
      return concat(...paginas).pipe(
        takeWhile(({ temMais }) => temMais, true),
        toArray(),
      );
    }
    return forkJoin(paginas).pipe(
      map((lidas) => {
        const fim = lidas.findIndex(({ temMais }) => !temMais);
        return fim < 0 ? lidas : lidas.slice(0, fim + 1);
      }),
    );
  }

  private lerPagina(pagina: number) {
    const { stream, tamanho = 1, temMais } = this.opcoes;
    // An error thrown by `stream` itself must count as a failure too. Otherwise the list would load for ever.
    return defer(() => {
      const antes = furos.tirados;
      return stream({ params: this.params as P, pagina }).pipe(
        map((recebidas) => {
          const linhas = recebidas ?? [];
          // Empty records were taken out of this page, so it may have been a full one.
          const cheia = linhas.length >= tamanho || furos.tirados > antes;
          return { linhas, temMais: temMais?.() ?? cheia };
        }),
      );
    }).pipe(take(1), throwIfEmpty());
  }

  /**
   * Leaves out rows that are already there: a new row at the top moves the last row of a page to the next page.
   */
  private semRepetir(linhas: readonly T[]): readonly T[] {
    const { chave } = this.opcoes;
    if (!chave) return linhas;
    const vistas = new Set();
    return linhas.filter((linha) => {
      const nome = chave(linha);
      return nome == null || nome === '' || vistas.size < vistas.add(nome).size;
    });
  }

  /** Ionic's refresher and infinite scroll go on until `complete` is called. */
  private encerrarDepois(evento?: Event): void {
    const elemento = evento?.target as { complete?: () => unknown } | null | undefined;
    this.pedido.add(() => elemento?.complete?.());
  }
}

/**
 * Whether the new rows repeat the last ones. A back end without pages gives its whole list for every page
 * number.
 */
function terminaCom(atuais: readonly unknown[], linhas: readonly unknown[]): boolean {
  const ultimas = atuais.slice(-linhas.length);
  return linhas.length > 0 && JSON.stringify(ultimas) === JSON.stringify(linhas);
}
