/*
 * Shows highlights from one of two resources: the whole list, or the list for the chosen
 * categories. `carga` picks between them by whether the store holds any category, and
 * `produtosDestaquesFiltrado` turns the picked one into the list on screen. The choice lives in
 * the store alone: the sheet writes it, clearing empties it, and the page merely reacts.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ehFaculdade, environment } from '#core/config/environment';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { OrbelInfoCardComponent } from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { DestaqueService } from '../../home/destaques/destaque-service';
import { CategoriaDestaqueSingularStoreService } from '../categoria-destaque-singular-store-service';
import { FiltroAtivoComponent } from '../categorias/filtro-ativo-component';
import { type CategoriaDestaque, type ProdutoDestaque, TipoDestaque } from '../produto-destaque';
import { ProdutoDestaqueService } from '../produto-destaque-service';

/** All highlights of the cooperative or of the college, by category if the member wants. */
@Component({
  selector: 'app-destaques-singular',
  imports: [
    EsperaComponent,
    FalhaComponent,
    FiltroAtivoComponent,
    GenericHeaderComponent,
    IonContent,
    OrbelInfoCardComponent,
    VazioComponent,
  ],
  templateUrl: './destaques-singular-page.html',
})
export class DestaquesSingularPage {
  private readonly categoriaStore = inject(CategoriaDestaqueSingularStoreService);
  private readonly destaqueService = inject(DestaqueService);
  private readonly folhaService = inject(FolhaService);
  private readonly produtoDestaqueService = inject(ProdutoDestaqueService);

  /** From the URL: the tenant whose highlights are shown, if not this app's own. */
  readonly idTenant = input<string | number>();

  /**
   * The tenant may come as text, hence `Number`. Without a tenant that gives NaN, which equals
   * nothing, so `ehFaculdade()` alone decides.
   */
  protected readonly pageTitle = computed(() =>
    ehFaculdade() || Number(this.idTenant()) === environment.faculdade.idTenant
      ? 'Destaques'
      : 'Destaques Vestra',
  );
  /**
   * With `requireSync` the signal has a value from the start and no undefined in its type. It
   * throws if the store doesn't emit at once on subscribing.
   */
  protected readonly categorias = toSignal(this.categoriaStore.select('selectedCategories'), {
    requireSync: true,
  });

  /**
   * Depends on the tenant but not on the categories, so setting or clearing a filter doesn't load
   * the whole list again.
   */
  private readonly produtosDestaquesSingular = recurso({
    params: () => ({ idTenant: this.idTenant() }),
    stream: ({ params }) => this.listar([], params.idTenant),
  });
  /**
   * Undefined params leave the resource idle: without a chosen category no filtered request goes
   * out.
   */
  private readonly daEscolha = recurso({
    params: () =>
      this.categorias().length
        ? { categorias: this.categorias(), idTenant: this.idTenant() }
        : undefined,
    stream: ({ params }) => this.listar(params.categorias, params.idTenant),
  });
  protected readonly carga = computed(() =>
    this.categorias().length ? this.daEscolha : this.produtosDestaquesSingular,
  );
  /** The former list stays until the new one is there. */
  protected readonly produtosDestaquesFiltrado = linkedSignal<
    ProdutoDestaque[] | undefined,
    ProdutoDestaque[] | undefined
  >({
    // Only undefined falls back to the former list. An empty array is a real answer, so a filter
    // that matches nothing does empty the page. If a filter fails after [Vacina] was shown,
    // [Vacina] stays.
    source: () => valorDe(this.carga()),
    computation: (nova, antes) => nova ?? antes?.value,
  });

  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-sliders-h', fn: () => this.openFilter() },
  ];
  /**
   * A template reaches only members of its class, so the enum value needs a field.
   */
  protected readonly LinkExterno = TipoDestaque.LinkExterno;

  protected onOpen(destaque: ProdutoDestaque): void {
    void this.destaqueService.abrirLink(destaque);
  }

  protected openFilter(): void {
    // The dynamic import keeps the sheet out of this page's own code until it is first opened. No
    // result is awaited, because the choice comes back through the store.
    void this.folhaService.abrir(
      () =>
        import('../destaque-category-sheet/destaque-category-sheet-component').then(
          (m) => m.DestaqueCategorySheetComponent,
        ),
      {},
    );
  }

  /**
   * Emptying the store is enough: `categorias` becomes empty, and `carga` turns back to the whole
   * list.
   */
  protected onLimparFiltros(): void {
    this.categoriaStore.cleanSelectedCategories();
  }

  /**
   * Serves both resources; an empty array of categories means no filter.
   */
  private listar(categorias: readonly CategoriaDestaque[], idTenant?: string | number) {
    return this.produtoDestaqueService
      .getProdutosDestaqueSingular(categorias, { idTenant })
      .pipe(map(exigirLista));
  }
}
