import { type Resource, type WritableSignal, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import type { CategoriasStore } from '#core/cms/categorias-store';
import type { Resposta } from '#core/http/api-service';
import { consulta, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';

export interface EscolhaDeCategorias<T extends object> {
  categorias: Resource<readonly T[] | undefined> & { reload(): boolean };
  /** The categories ticked on the screen, which begins with what the list shows. */
  marcadas: WritableSignal<readonly T[]>;
  /** Hands the ticked categories over to the list. */
  aplicar: () => void;
}

/** For a field of a screen where members choose the categories of a list. */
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
      // Without categories to see, nothing was chosen.
      if (!categorias.hasValue()) return;
      store.setSelectedCategories(todas().filter((uma) => marcadas().includes(uma)));
    },
  };
}
