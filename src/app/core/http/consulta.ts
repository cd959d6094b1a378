import { type Resource, type ResourceRef, computed } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from './api-response';
import { dadosSeHouver } from './dados-da-resposta';

/*
 * A question to the back end as a template shows it: loading, failed or there.
 *
 *     protected readonly planos = consulta(() => this.planoService.getPlanos());
 *     protected readonly reajustes = consultaPor(this.plano, (plano) => this.planoService.getReajustes(plano));
 *
 *     @for (plano of listaDe(planos); track plano.id) { … }
 */

export function consulta<T>(pedir: () => Observable<ApiResponse<T>>): ResourceRef<T | undefined> {
  return rxResource({ stream: () => dadosSeHouver(pedir()) });
}

/** Asks anew for each key, and waits while there is none. */
export function consultaPor<C, T>(
  chave: () => C | undefined,
  pedir: (chave: NoInfer<C>) => Observable<ApiResponse<T>>,
): ResourceRef<T | undefined> {
  return rxResource({
    params: computed(chave),
    stream: ({ params }) => dadosSeHouver(pedir(params)),
  });
}

/** Nothing while it loads, and after a failure. */
export function valorDe<T>(recurso: Resource<T | undefined>): T | undefined {
  return recurso.hasValue() ? recurso.value() : undefined;
}

export function listaDe<T>(recurso: Resource<T[] | null | undefined>): T[] {
  return valorDe(recurso) ?? [];
}

export function dadosDe<T>(resposta: Observable<ApiResponse<T>>): Promise<T> {
  return firstValueFrom(dadosSeHouver(resposta));
}

export type Recarregavel = Resource<unknown> & { reload(): boolean };
