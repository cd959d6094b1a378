/*
 * Lets members choose, in a sheet, the categories by which the highlights are filtered. The base
 * class answers the buttons, and `escolha` links the categories that the service loads to the
 * choice kept in the store. The store changes only when the choice is applied, and whoever selects
 * from it then learns of it.
 */
import { Component, inject } from '@angular/core';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { CategoriaDestaqueSingularStoreService } from '../categoria-destaque-singular-store-service';
import { CategoriasComponent } from '../categorias/categorias-component';
import { escolhaDeCategorias } from '../categorias/escolha-de-categorias';
import { FolhaDeCategorias } from '../categorias/folha-de-categorias';
import type { CategoriaDestaque } from '../produto-destaque';
import { ProdutoDestaqueService } from '../produto-destaque-service';

@Component({
  selector: 'destaque-category-sheet',
  imports: [CategoriasComponent, FolhaComponent],
  templateUrl: '../categorias/folha-de-categorias.html',
})
export class DestaqueCategorySheetComponent extends FolhaDeCategorias<CategoriaDestaque> {
  private readonly produtoDestaqueService = inject(ProdutoDestaqueService);

  /**
   * Has to run while the component is being created, because `inject` and `toSignal` need an
   * injection context.
   */
  protected readonly escolha = escolhaDeCategorias(
    inject(CategoriaDestaqueSingularStoreService),
    () => this.produtoDestaqueService.getCategoriasDestaqueSingular(),
  );
}
