import { Service } from '@angular/core';

import { CategoriasStore } from './categorias-store';
import type { CategoriaNovidade } from './novidade';

/** The categories that the news list shows. */
@Service()
export class NewsStoreService extends CategoriasStore<CategoriaNovidade> {
  override idDe({ idCategoria }: CategoriaNovidade): number {
    return idCategoria;
  }
}
