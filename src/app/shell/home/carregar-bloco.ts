import {
  type ResourceRef,
  type Signal,
  effect,
  inject,
  linkedSignal,
  untracked,
} from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { HomeService } from './home-service';

export interface Bloco<T> {
  /** The last answer. It stays while the next one is loading, and if that fails. */
  valor: Signal<T | undefined>;
  /** For an `app-espera` in the place of the block. */
  recurso: ResourceRef<T | undefined>;
}

/** Loads the data of a block on the home: when the block appears, and again when the home is refreshed. */
export function carregarBloco<T>(pedir: () => Observable<T>): Bloco<T> {
  const { atualizacoes } = inject(HomeService);
  const pedido = recurso({ stream: pedir });
  const primeira = untracked(atualizacoes);
  effect(() => {
    if (atualizacoes() !== primeira) untracked(() => pedido.reload());
  });
  const valor = linkedSignal<T | undefined, T | undefined>({
    source: () => valorDe(pedido),
    computation: (novo, antes) => novo ?? antes?.value,
  });
  return { valor, recurso: pedido };
}

/**
 * The records of an answer, like `exigirLista`. Leaves out entries that are no records, which would break the
 * block.
 */
export function lerLista<T extends object>(resposta: ApiResponse<T[] | null>): T[] {
  const data = exigirResposta(resposta);
  return Array.isArray(data) ? data.filter((item) => item && typeof item === 'object') : [];
}
