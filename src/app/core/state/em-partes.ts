import { type Signal, computed, linkedSignal } from '@angular/core';

/**
 * For a list that is completely loaded, but drawn part by part while the member scrolls. `app-fim-da-lista`
 * takes it like a list that is loaded page by page.
 *
 * When the list changes, it begins at the top again. If the same list is only loaded anew, it must not: then
 * `outraLista` gives the value that differs for another list.
 */
export function emPartes<T>(
  todas: Signal<readonly T[]>,
  outraLista: () => unknown = todas,
  tamanho = 40,
) {
  const quantas = linkedSignal({ source: outraLista, computation: () => tamanho });
  return {
    value: computed(() => todas().slice(0, quantas())),
    status: () => 'resolved',
    hasMore: computed(() => quantas() < todas().length),
    next(evento?: Event): void {
      quantas.update((antes) => antes + tamanho);
      (evento?.target as { complete?: () => unknown } | null | undefined)?.complete?.();
    },
  };
}
