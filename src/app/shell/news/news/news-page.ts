import { Component, DestroyRef, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { map } from 'rxjs';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import type { Novidade } from '#core/cms/novidade';
import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { deixarLivreDurante } from '#core/http/loader-service';
import { estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { EncherTelaDirective } from '#ui/controls/scroll/encher-tela-directive';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { semBarraDeAbas } from '#ui/display/tabs/tabs-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { listaComPausa } from '../../lista-com-pausa';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { FiltroAtivoComponent } from '../categorias/filtro-ativo-component';
import { ListaDeNovidadesComponent } from '../lista-de-novidades/lista-de-novidades-component';
import { SemNovidadesComponent } from '../sem-novidades/sem-novidades-component';

/** The news, page by page, with one of them above the others. */
@Component({
  selector: 'app-news',
  imports: [
    EncherTelaDirective,
    FalhaComponent,
    FiltroAtivoComponent,
    GenericHeaderComponent,
    IonContent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonRefresher,
    IonRefresherContent,
    IonSkeletonText,
    ListaDeNovidadesComponent,
    SemNovidadesComponent,
    SumirSeFalharDirective,
    VazioComponent,
  ],
  templateUrl: './news-page.html',
  styles: `
    /* As high as the highlight that comes in its place. */
    ion-skeleton-text {
      height: auto;
      aspect-ratio: 5 / 4;
      max-height: calc(40vh + 98px);
      margin: var(--space-6) 0 0;
      border-radius: var(--radius-card);
      background: var(--brand-soft);
    }
  `,
})
export class NewsPage {
  private readonly abrirNovidadeService = inject(AbrirNovidadeService);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly newsService = inject(NewsService);
  private readonly newsStoreService = inject(NewsStoreService);

  /** From the route: the tenant whose news are shown, if not this app's own. */
  readonly idTenant = input<number>();

  protected readonly categories = toSignal(this.newsStoreService.select('selectedCategories'), {
    requireSync: true,
  });
  private readonly paginas = listaComPausa({
    params: () => ({ categorias: this.categories(), idTenant: this.idTenant() }),
    stream: ({ params: { categorias, idTenant }, pagina }) =>
      this.newsService.getNews(categorias, pagina, true, { idTenant }).pipe(map(exigirLista)),
  });
  protected readonly lista = this.paginas.lista;
  protected readonly loading = this.paginas.comecando;
  protected readonly loadMore = this.paginas.rolar;
  protected readonly continuar = this.paginas.continuar;
  private readonly paraQuem = publicoDoMembro();
  protected readonly highlight = consultaPor(
    () => ({ idTenant: this.idTenant() }),
    (filtro) => this.newsService.getHighlight(filtro),
  );
  protected readonly destaque = computed(() => valorDe(this.highlight));
  protected readonly news = computed(() =>
    this.lista
      .value()
      .filter(this.paraQuem)
      .filter(({ idNovidade }) => idNovidade !== this.destaque()?.idNovidade),
  );

  private readonly exibirVoltar = semBarraDeAbas();
  protected readonly actions = computed<HeaderAction[]>(() => {
    const filtrar = { icon: 'fal fa-sliders-h', fn: () => this.openFilter() };
    const voltar = { icon: 'fal fa-times', label: '', fn: () => this.voltar() };
    return this.exibirVoltar() ? [filtrar, voltar] : [filtrar];
  });
  protected readonly lugares = [1, 2, 3, 4];

  constructor() {
    const eventLoggerService = inject(EventLoggerService);
    eventLoggerService.logPageView('novidades');
    deixarLivreDurante(estaAVista());
    if (ehSeguradora()) eventLoggerService.logScreenView('novidades_inicio');
    const falhasAContar = inject(FalhasAContar);
    effect(() => {
      // Don't report this failure separately: the list, which loads later, reports it for both.
      if (this.highlight.status() === 'error') falhasAContar.assumir('');
    });
    inject(DestroyRef).onDestroy(() => this.newsStoreService.cleanSelectedCategories());
  }

  protected doRefresh(evento?: Event): void {
    this.paginas.atualizar(evento);
    this.highlight.reload();
  }

  protected openFilter(): void {
    void this.folhaService.abrir(
      () =>
        import('../news-category-sheet/news-category-sheet-component').then(
          (m) => m.NewsCategorySheetComponent,
        ),
      {},
    );
  }

  protected onLimparFiltros(): void {
    this.newsStoreService.cleanSelectedCategories();
  }

  protected onCardClick(novidade: Novidade): void {
    this.abrirNovidadeService.abrir(novidade);
  }

  private voltar(): void {
    void this.navegacaoService.voltarPara('/orbel/home');
  }
}

/** News are written for doctors of the cooperative, for beneficiaries, or for both. */
function publicoDoMembro(): (novidade: Novidade) => boolean {
  const usuario = inject(AuthService).currentUserValue?.usuario;
  const cooperado = !!usuario?.crm;
  const beneficiario = ehSeguradora() || !!usuario?.isBeneficiario;
  return ({ perfilCooperado, perfilBeneficiario }) =>
    (!!perfilCooperado && cooperado) || (!!perfilBeneficiario && beneficiario);
}
