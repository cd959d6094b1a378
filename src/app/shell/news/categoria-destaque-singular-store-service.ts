import { Service } from '@angular/core';

import { CategoriasStore } from '#core/cms/categorias-store';
import type { CategoriaDestaque } from './produto-destaque';

/** The categories by which the page of highlights is filtered. They stay when the page closes. */
@Service()
export class CategoriaDestaqueSingularStoreService extends CategoriasStore<CategoriaDestaque> {
  override idDe({ id }: CategoriaDestaque): number {
    return id;
  }
}
