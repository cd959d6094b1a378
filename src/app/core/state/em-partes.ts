import { type Signal, computed, linkedSignal } from '@angular/core';

/**
 * A list that is known whole, but drawn part by part while one scrolls. `app-fim-da-lista` takes it in
 * place of a list that comes page by page. It begins at the top again with another list; one that is only
 * asked for anew names what makes it another.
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
