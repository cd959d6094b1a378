import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { CategoriasComponent } from '../categorias/categorias-component';
import { escolhaDeCategorias } from '../categorias/escolha-de-categorias';

/** The choice of news categories as a page, for links that lead to it. */
@Component({
  selector: 'orbel-news-filter',
  imports: [CategoriasComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="actions"
      title="Filtro"
      defaultHref="/orbel/news"
      hasBack
      [actions]="actions"
    />
    <ion-content>
      <app-categorias [categorias]="escolha.categorias" [(marcadas)]="escolha.marcadas" />
    </ion-content>
  `,
})
export class NewsFilterPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);

  protected readonly escolha = escolhaDeCategorias(inject(NewsStoreService), () =>
    this.newsService.getCategories(),
  );
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-check', label: '', nome: 'Aplicar', fn: () => this.aplicar() },
  ];

  private aplicar(): void {
    this.escolha.aplicar();
    void this.navegacaoService.voltar('/orbel/news');
  }
}
