import { computed, signal } from '@angular/core';
import { map } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';
import { exigirLeitura } from './exigir-leitura';
import type { PaginaResultados } from './modelos';
import type { Leitura } from './recursos-bem-estar';

export interface PaginaContada<T> extends PaginaResultados<T> {
  /** The number of entries on all pages together. */
  quantidade?: number | null;
}

interface Opcoes<T, P> {
  params?: () => P | undefined;
  /** `pagina` is empty for the first page. */
  ler: (pagina: string, params: P) => Leitura<PaginaContada<T> | null>;
}

/** A `listaPaginada` for lists of the wellness engine, where each page holds the token of the next one. */
export function listaPorToken<T, P = null>({ params, ler }: Opcoes<T, P>) {
  const token = signal('');
  const quantidade = signal<number | null | undefined>(undefined);
  const lista = listaPaginada<T, P>({
    params,
    temMais: () => !!token(),
    emSequencia: true,
    stream: (pedido) =>
      exigirLeitura(ler(pedido.pagina === 1 ? '' : token(), pedido.params)).pipe(
        map((pagina) => {
          token.set(pagina?.proximaPagina ?? '');
          quantidade.set(pagina?.quantidade);
          return pagina?.resultados;
        }),
      ),
  });

  return {
    value: lista.value,
    atuais: lista.atuais,
    status: lista.status,
    error: lista.error,
    /** False until the first page has loaded. */
    hasMore: computed(() => lista.status() === 'error' || !!token()),
    total: computed(() => quantidade() ?? lista.value().length),
    reload: (evento?: Event) => lista.reload(evento),
    next: (evento?: Event) => lista.next(evento),
  };
}

export type ListaPorToken<T> = ReturnType<typeof listaPorToken<T>>;
