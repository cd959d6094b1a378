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
import { type Juntos, exigirResposta } from './dados-da-resposta';
import { naoRespondeu } from './desfecho';
import { FalhasAContar } from './falhas-a-contar';
import { LoaderService } from './loader-service';
import { NovaTentativa } from './nova-tentativa';
import { Retorno } from './retorno';
import { TelaDesatualizada } from './tela-desatualizada';

/*
 * Data from the back end as a template shows them: loading, failed or there.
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
 * An answer without data counts as a value too. To change that, pass a function of `dados-da-resposta.ts` as
 * the last argument: with `exigirDados` it is a failure, with `exigirLista` an empty list.
 *
 *     protected readonly bancos = consulta(() => this.reembolsoService.getBancos(), exigirLista);
 *
 * If an answer must first be changed or joined with others, pass the whole stream to `recurso`. In the page's
 * class, `valorDe` and `listaDe` read the value safely, whether or not it is there.
 *
 * Use `api` for data that the member waits for. Use `api.emSilencio` for data that have their own place on the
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

/** Asks anew for each new key. While the key is undefined, no request is sent. */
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
 * For an answer that is first changed or joined with others. It behaves like `consulta`:
 *
 * - If it has failed, it loads again when the member taps any "Tentar novamente" on the page, or comes back to one.
 * - If it can't be loaded anew because the back end doesn't answer, the old data stay on the page, and a short
 *   message says so. They don't stay if the member has sent something since they were read: that may have changed
 *   them.
 * - `reload` does nothing while the data are loading. But if the member has sent something since that request
 *   began, its answer may be out of date: then the data load once more.
 * - With `paraEscolher` the old data stay after every failure: otherwise the member would lose what they have
 *   chosen from them.
 */
export function recurso<T, P>(opcoes: Opcoes<T, P> & { defaultValue: NoInfer<T> }): ResourceRef<T>;
export function recurso<T, P>(opcoes: Opcoes<T, P>): ResourceRef<T | undefined>;
export function recurso<T, P>(opcoes: Opcoes<T, P>): ResourceRef<T | undefined> {
  const retorno = inject(Retorno);
  const telaDesatualizada = inject(TelaDesatualizada);
  const falhasAContar = inject(FalhasAContar);
  const loaderService = inject(LoaderService);
  // By `performance.now()`: when the last request began, and when the request began that has brought the data.
  let [pedidoEm, lidoEm] = [-Infinity, -Infinity];
  const repetir = signal(false);
  const naTela = () =>
    untracked(() =>
      pedido.status() === 'reloading' && pedido.hasValue() ? { valor: pedido.value() } : undefined,
    );
  const manter = (erro: unknown): Observable<T> => {
    const antes = naTela();
    const vale = retorno.recente || telaDesatualizada.enviadoEm < lidoEm;
    if (!antes || !(opcoes.paraEscolher || (vale && naoRespondeu(erro)))) throw erro;
    falhasAContar.dispensar(erro);
    retorno.semNovidade.next();
    return of(antes.valor);
  };
  const pedido: ResourceRef<T | undefined> = rxResource({
    ...opcoes,
    stream: (dados) => {
      pedidoEm = performance.now();
      repetir.set(false);
      const terminar = naTela() ? loaderService.renovar() : () => undefined;
      return opcoes.stream(dados).pipe(
        tap(() => (lidoEm = pedidoEm)),
        catchError(manter),
        finalize(terminar),
      );
    },
  });
  const recarregar = pedido.reload.bind(pedido);
  pedido.reload = () => {
    const carregando = untracked(pedido.isLoading);
    if (carregando && telaDesatualizada.enviadoEm > pedidoEm) repetir.set(true);
    return recarregar();
  };
  effect(() => {
    if (repetir() && !pedido.isLoading()) recarregar();
  });
  inject(NovaTentativa)
    .pedida.pipe(takeUntilDestroyed())
    .subscribe(() => {
      if (pedido.status() === 'error') pedido.reload();
    });
  return pedido;
}

/**
 * The data of a record that may be completed late, such as by its holder's CPF: they then load again, while the old
 * ones stay on the screen. `nome` tells one record from another: when it changes, the old data go at once.
 */
export function recursoDoRegistro<R, T>(
  registro: () => R | undefined,
  nome: (registro: R) => string,
  pedir: (registro: R) => Observable<T>,
): ResourceRef<T | undefined> {
  let pedido: R | undefined;
  const dados = recurso({
    params: () => {
      const atual = registro();
      return atual && nome(atual);
    },
    stream: () => pedir((pedido = untracked(registro) as R)),
  });
  effect(() => {
    // If the data are still loading, `reload` would do nothing: wait for them first.
    if (!dados.isLoading() && pedido !== registro()) dados.reload();
  });
  return dados;
}

/** The value, or undefined while it loads and after a failure. */
export function valorDe<T>(recurso: Resource<T | undefined>): T | undefined {
  return recurso.hasValue() ? recurso.value() : undefined;
}

export function listaDe<T>(recurso: Resource<T[] | null | undefined>): T[] {
  return valorDe(recurso) ?? NENHUM;
}

/**
 * The records of a joined list. While some of them can't be loaded anew, those that are on the screen stay, and all
 * keep their places: the member may be choosing from them.
 */
export function itensNaTela<
  T extends { option?: string; numero: string; numeros?: readonly string[]; cpfTitular?: string },
>(recurso: Resource<Juntos<T> | undefined>): Signal<T[]> {
  return linkedSignal<Juntos<T> | undefined, T[]>({
    source: () => valorDe(recurso),
    computation: (lista, antes) => {
      if (!lista?.falta || !antes) return lista?.itens ?? [];
      // Without the missing list, a contract may go by another of its cards, and lacks its holder's CPF, by which its
      // bills are found.
      const itens = lista.itens.map((novo) => {
        const um = antes.value.find(
          ({ option, numero, numeros }) =>
            option === novo.option && (numero === novo.numero || numeros?.includes(novo.numero)),
        );
        if (!um) return novo;
        return { ...novo, numero: um.numero, numeros: um.numeros, cpfTitular: um.cpfTitular };
      });
      const atual = (um: T) =>
        itens.find(({ option, numero }) => option === um.option && numero === um.numero) ?? um;
      return [...new Set([...antes.value.map(atual), ...itens])];
    },
  });
}

/** Always the same empty list: to a template, a new list would be a change. */
const NENHUM = Object.freeze([]) as unknown as never[];

/** In ms. A request that hangs holds back the rest of the page for no longer than this. */
const PACIENCIA = 5000;

/**
 * For a tap that needs data which are still loading. Call this in a field or the constructor, and the function
 * that it returns at the tap.
 */
export function aoResponder(recurso: Pick<Resource<unknown>, 'isLoading'>): () => Promise<unknown> {
  const respondeu = toObservable(recurso.isLoading).pipe(filter((buscando) => !buscando));
  return () => firstValueFrom(respondeu, { defaultValue: false });
}

/**
 * True when `pronto` holds, or has taken too long. For content that is held back only so that it doesn't move
 * under the member's finger later.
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
 * Whether each resource has once been loaded, has failed or takes too long. Content below them appears only
 * then, so that it doesn't move under the member's finger. It stays while they load again.
 */
export function jaChegaram(...recursos: { status(): string }[]): Signal<boolean> {
  const carregaram = semEsperarDemais(() => !recursos.some((um) => um.status() === 'loading'));
  return linkedSignal<boolean, boolean>({
    source: () => carregaram() && recursos.every((um) => um.status() !== 'idle'),
    computation: (chegaram, antes) => chegaram || !!antes?.value,
  });
}

export type Recarregavel = Resource<unknown> & { reload(): boolean };
