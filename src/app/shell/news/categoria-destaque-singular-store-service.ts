import { Service } from '@angular/core';

import { CategoriasStore } from '#core/cms/categorias-store';
import type { CategoriaDestaque } from './produto-destaque';

/** The categories that the page of highlights shows; they stay when it closes. */
@Service()
export class CategoriaDestaqueSingularStoreService extends CategoriasStore<CategoriaDestaque> {
  override idDe({ id }: CategoriaDestaque): number {
    return id;
  }
}
