/*
 * Lets members choose, in a sheet, the categories by which the news are filtered. The base class
 * handles the buttons of the shared template, and `escolha` ties the loaded categories to the
 * choice in the store, which stays as it was if the sheet closes without applying.
 */
import { Component, inject } from '@angular/core';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import type { CategoriaNovidade } from '#core/cms/novidade';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { CategoriasComponent } from '../categorias/categorias-component';
import { escolhaDeCategorias } from '../categorias/escolha-de-categorias';
import { FolhaDeCategorias } from '../categorias/folha-de-categorias';

@Component({
  selector: 'news-category-sheet',
  imports: [CategoriasComponent, FolhaComponent],
  templateUrl: '../categorias/folha-de-categorias.html',
})
export class NewsCategorySheetComponent extends FolhaDeCategorias<CategoriaNovidade> {
  private readonly newsService = inject(NewsService);

  /**
   * Passed as a function, so that the request can be sent again on a reload.
   */
  protected readonly escolha = escolhaDeCategorias(inject(NewsStoreService), () =>
    this.newsService.getCategories(),
  );
}
