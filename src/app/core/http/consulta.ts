import {
  type Resource,
  type ResourceRef,
  type Signal,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import {
  type RxResourceOptions,
  rxResource,
  takeUntilDestroyed,
  toObservable,
} from '@angular/core/rxjs-interop';
import { type Observable, catchError, filter, finalize, firstValueFrom, map, of, tap } from 'rxjs';

import type { ApiResponse } from './api-response';
import { exigirResposta } from './dados-da-resposta';
import { naoRespondeu } from './desfecho';
import { FalhasAContar } from './falhas-a-contar';
import { LoaderService } from './loader-service';
import { NovaTentativa } from './nova-tentativa';
import { Retorno } from './retorno';
import { TelaDesatualizada } from './tela-desatualizada';

/*
 * A question to the back end as a template shows it: loading, failed or there.
 *
 *     protected readonly planos = consulta(() => this.planoService.getPlanos());
 *     constructor() {
 *       aoVoltar(() => this.planos.reload());  // shown again, perhaps after something was sent
 *     }
 *
 *     protected readonly reajustes = consultaPor(this.plano, (plano) => this.planoService.getReajustes(plano));
 *
 *     @if (planos.hasValue()) {
 *       @for (plano of planos.value(); track plano.id) { … } @empty { <app-vazio titulo="Nenhum plano" /> }
 *     } @else {
 *       <app-espera [recurso]="planos" />
 *     }
 *
 * No data is a value too, unless a reader of `dados-da-resposta.ts` comes last: with `exigirDados` it is a
 * failure, with `exigirLista` an empty list.
 *
 *     protected readonly bancos = consulta(() => this.reembolsoService.getBancos(), exigirLista);
 *
 * Where an answer is changed or joined with others first, `recurso` takes the whole stream. Beside what it
 * asks for, a page reads with `valorDe` and `listaDe`.
 *
 * A page takes `api` for what the member waits for, and `api.emSilencio` for what has its own place on the
 * page: there the general loading sign and the general error window stay away.
 */

type Leitor<T, R> = (resposta: ApiResponse<T>) => R;
type Opcoes<T, P> = RxResourceOptions<T, P> & { paraEscolher?: boolean };

export function consulta<T>(pedir: () => Observable<ApiResponse<T>>): ResourceRef<T | undefined>;
export function consulta<T, R>(
  pedir: () => Observable<ApiResponse<T>>,
  ler: Leitor<T, R>,
): ResourceRef<R | undefined>;
export function consulta<T>(
  pedir: () => Observable<ApiResponse<T>>,
  ler: Leitor<T, unknown> = exigirResposta,
): ResourceRef<unknown> {
  return recurso({ stream: () => pedir().pipe(map(ler)) });
}

/** Asks anew for each key, and waits while there is none. */
export function consultaPor<C, T>(
  chave: () => C | undefined,
  pedir: (chave: NoInfer<C>) => Observable<ApiResponse<T>>,
): ResourceRef<T | undefined>;
export function consultaPor<C, T, R>(
  chave: () => C | undefined,
  pedir: (chave: NoInfer<C>) => Observable<ApiResponse<T>>,
  ler: Leitor<T, R>,
): ResourceRef<R | undefined>;
export function consultaPor<C, T>(
  chave: () => C | undefined,
  pedir: (chave: NoInfer<C>) => Observable<ApiResponse<T>>,
  ler: Leitor<T, unknown> = exigirResposta,
): ResourceRef<unknown> {
  return recurso({
    params: computed(chave),
    stream: ({ params }) => pedir(params).pipe(map(ler)),
  });
}

/**
 * For what is joined with other answers or changed first. What failed comes with the rest of the page when
 * the member tries again, whichever the button. What stands on the page stays there, with a word about it,
 * when the back end can't be reached to load it anew; not what the member may have changed since by something
 * they sent. With `paraEscolher` it stays whenever it can't be loaded anew: what the member has chosen from
 * it would go with it.
 */
export function recurso<T, P>(opcoes: Opcoes<T, P> & { defaultValue: NoInfer<T> }): ResourceRef<T>;
export function recurso<T, P>(opcoes: Opcoes<T, P>): ResourceRef<T | undefined>;
export function recurso<T, P>(opcoes: Opcoes<T, P>): ResourceRef<T | undefined> {
  const retorno = inject(Retorno);
  const telaDesatualizada = inject(TelaDesatualizada);
  const falhasAContar = inject(FalhasAContar);
  const loaderService = inject(LoaderService);
  let lidoEm = -Infinity;
  const naTela = () =>
    untracked(() =>
      pedido.status() === 'reloading' && pedido.hasValue() ? { valor: pedido.value() } : undefined,
    );
  const manter = (erro: unknown): Observable<T> => {
    const antes = naTela();
    const vale = retorno.recente || telaDesatualizada.desde < lidoEm;
    if (!antes || !(opcoes.paraEscolher || (vale && naoRespondeu(erro)))) throw erro;
    falhasAContar.dispensar(erro);
    retorno.semNovidade.next();
    return of(antes.valor);
  };
  const pedido: ResourceRef<T | undefined> = rxResource({
    ...opcoes,
    stream: (dados) => {
      const pedidoEm = performance.now();
      const terminar = naTela() ? loaderService.renovar() : () => undefined;
      return opcoes.stream(dados).pipe(
        tap(() => (lidoEm = pedidoEm)),
        catchError(manter),
        finalize(terminar),
      );
    },
  });
  inject(NovaTentativa)
    .pedida.pipe(takeUntilDestroyed())
    .subscribe(() => {
      if (pedido.status() === 'error') pedido.reload();
    });
  return pedido;
}

/** Nothing while it loads, and after a failure. */
export function valorDe<T>(recurso: Resource<T | undefined>): T | undefined {
  return recurso.hasValue() ? recurso.value() : undefined;
}

export function listaDe<T>(recurso: Resource<T[] | null | undefined>): T[] {
  return valorDe(recurso) ?? NENHUM;
}

/** The same one each time: to a template a new list is a change. */
const NENHUM = Object.freeze([]) as unknown as never[];

/** In ms. What hangs holds the rest of a page back for no longer. */
const PACIENCIA = 5000;

/** For a tap that needs what is on its way. Call it where the class begins, and the function that it gives then. */
export function aoResponder(recurso: Pick<Resource<unknown>, 'isLoading'>): () => Promise<unknown> {
  const respondeu = toObservable(recurso.isLoading).pipe(filter((buscando) => !buscando));
  return () => firstValueFrom(respondeu, { defaultValue: false });
}

/**
 * Whether `pronto` holds, or has taken too long: for what is held back only so that it doesn't move under
 * the member's finger later.
 */
export function semEsperarDemais(pronto: () => unknown): Signal<boolean> {
  const chegou = computed(() => !!pronto());
  const demorou = signal(false);
  effect((aoMudar) => {
    demorou.set(false);
    if (chegou()) return;
    const espera = setTimeout(() => demorou.set(true), PACIENCIA);
    aoMudar(() => clearTimeout(espera));
  });
  return computed(() => chegou() || demorou());
}

/**
 * Whether each has been answered once, has failed or takes too long. What stands below them is shown with
 * them, so that it doesn't move under the member's finger; nor does it go away while they load again.
 */
export function jaChegaram(...recursos: { status(): string }[]): Signal<boolean> {
  const carregaram = semEsperarDemais(() => !recursos.some((um) => um.status() === 'loading'));
  return linkedSignal<boolean, boolean>({
    source: () => carregaram() && recursos.every((um) => um.status() !== 'idle'),
    computation: (chegaram, antes) => chegaram || !!antes?.value,
  });
}

export type Recarregavel = Resource<unknown> & { reload(): boolean };
