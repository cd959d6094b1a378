import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { map, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import type { CategoriaNovidade, Novidade } from '#core/cms/novidade';
import { consulta, listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EncherTelaDirective } from '#ui/controls/scroll/encher-tela-directive';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { CategoriasComponent } from '../categorias/categorias-component';
import { ListaDeNovidadesComponent } from '../lista-de-novidades/lista-de-novidades-component';
import { SemNovidadesComponent } from '../sem-novidades/sem-novidades-component';
import { lerSecao, novidadesDaSecao } from './novidades-da-secao';

/** How many rows are drawn at a time. */
const LINHAS = 20;

/** The news items that a section contains, with a filter of their own. */
@Component({
  selector: 'app-novidades',
  imports: [
    CategoriasComponent,
    EncherTelaDirective,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    ListaDeNovidadesComponent,
    SemNovidadesComponent,
    VazioComponent,
  ],
  templateUrl: './novidades-page.html',
})
export class NovidadesPage {
  private readonly abrirNovidadeService = inject(AbrirNovidadeService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly newsService = inject(NewsService);

  /** The section, as JSON text or as an object, from the page that opens this one. */
  readonly secao = input<string | Secao | null>();

  private readonly secaoRecebida = computed(() => lerSecao(this.secao()));
  protected readonly titulo = computed(() => this.secaoRecebida()?.nome || 'Novidades');

  protected readonly todasNews = recurso({
    params: () => ({ secao: this.secaoRecebida() }),
    stream: ({ params }) => this.getNovidades(params.secao),
  });
  protected readonly categories = consulta(() => this.newsService.getCategories(), exigirLista);

  protected readonly modalFiltro = signal(false);
  protected readonly marcadas = signal<readonly CategoriaNovidade[]>([]);
  /** The names of the categories by which the list is filtered; undefined while all items are shown. */
  private readonly cat = signal<ReadonlySet<string> | undefined>(undefined);

  private readonly filtradas = computed(() => {
    const [todas, cat] = [listaDe(this.todasNews), this.cat()];
    return cat ? todas.filter(({ categoria }) => cat.has(categoria ?? '')) : todas;
  });
  /** The filtered items that are drawn so far. */
  protected readonly news = listaPaginada({
    params: () => this.filtradas(),
    stream: ({ params, pagina }) => of(params.slice((pagina - 1) * LINHAS, pagina * LINHAS)),
    tamanho: LINHAS,
  });
  protected readonly vazio = computed(
    () => this.todasNews.hasValue() && !this.todasNews.value().length,
  );
  protected readonly actions = computed(() =>
    this.vazio()
      ? []
      : [
          {
            icon: 'fal fa-sliders-h',
            news: this.cat()?.size,
            fn: () => this.modalFiltro.set(true),
          },
        ],
  );

  constructor() {
    aoVoltar(() => this.news.reload());
    const newsStoreService = inject(NewsStoreService);
    inject(DestroyRef).onDestroy(() => newsStoreService.cleanSelectedCategories());
  }

  protected onAplicarFiltros(): void {
    const nomes = this.marcadas().map(({ nome }) => nome);
    this.cat.set(nomes.length ? new Set(nomes) : undefined);
    this.onClose();
  }

  /** Removes the filter, and loads the news and the categories again. */
  protected onLimparFiltros(): void {
    this.marcadas.set([]);
    this.cat.set(undefined);
    this.onClose();
    this.categories.reload();
    this.todasNews.reload();
  }

  protected onClose(): void {
    this.modalFiltro.set(false);
  }

  protected onCardClick(novidade: Novidade): void {
    this.abrirNovidadeService.abrir(novidade, this.titulo());
  }

  /** If the section comes without its configuration, which contains the news, load the section first. */
  private getNovidades(secao: Secao | undefined) {
    const id = secao?.idSecao ?? secao?.id;
    if (secao?.configuracao || !id) return of(novidadesDaSecao(secao?.configuracao));
    return this.areaSecaoService
      .obterSecaoPorId(id, AreaInternaApp.TODOS)
      .pipe(map((encontrada) => novidadesDaSecao(encontrada?.configuracao)));
  }
}
