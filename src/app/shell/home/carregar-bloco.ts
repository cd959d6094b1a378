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
  /** What was last answered: it stays while the next answer is on its way, and when that fails. */
  valor: Signal<T | undefined>;
  /** What `app-espera` needs where the block will stand. */
  recurso: ResourceRef<T | undefined>;
}

/** What a block of the home shows: loaded when the block appears, and anew with the home. */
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

/** The records of an answer, as `exigirLista`. What is none is left out, so that it breaks nothing else. */
export function lerLista<T extends object>(resposta: ApiResponse<T[] | null>): T[] {
  const data = exigirResposta(resposta);
  return Array.isArray(data) ? data.filter((item) => item && typeof item === 'object') : [];
}
