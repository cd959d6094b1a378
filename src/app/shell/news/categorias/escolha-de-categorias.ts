import { type Resource, type WritableSignal, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import type { CategoriasStore } from '#core/cms/categorias-store';
import type { Resposta } from '#core/http/api-service';
import { consulta, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';

export interface EscolhaDeCategorias<T extends object> {
  categorias: Resource<readonly T[] | undefined> & { reload(): boolean };
  /** The categories that are ticked. At first, those by which the list is filtered. */
  marcadas: WritableSignal<readonly T[]>;
  /** Filters the list by the ticked categories. */
  aplicar: () => void;
}

/**
 * The state of a page or sheet in which members choose the categories of a list. Call this in a field
 * initialiser.
 */
export function escolhaDeCategorias<T extends object>(
  store: CategoriasStore<T>,
  carregar: () => Resposta<T[]>,
): EscolhaDeCategorias<T> {
  const selecionadas = toSignal(store.select('selectedCategories'), { requireSync: true });
  const categorias = consulta(() => carregar(), exigirLista);
  const todas = () => listaDe(categorias);
  const marcadas = linkedSignal<readonly T[]>(() => {
    const ids = new Set(selecionadas().map((uma) => store.idDe(uma)));
    return todas().filter((uma) => ids.has(store.idDe(uma)));
  });
  return {
    categorias,
    marcadas,
    aplicar: () => {
      // If the categories have not loaded, the member could not choose any: keep the filter.
      if (!categorias.hasValue()) return;
      store.setSelectedCategories(todas().filter((uma) => marcadas().includes(uma)));
    },
  };
}
