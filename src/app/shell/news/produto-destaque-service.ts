import { Service, inject } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type { CategoriaDestaque, ProdutoDestaque } from './produto-destaque';

/**
 * Loads the highlights. Also keeps the last list that a page has loaded, and the highlight that it has chosen,
 * for the next page.
 */
@Service()
export class ProdutoDestaqueService {
  private readonly api = inject(ApiService);

  private selecionado?: ProdutoDestaque;
  private lista: ProdutoDestaque[] = [];

  constructor() {
    aoEncerrarSessao(() => {
      this.selecionado = undefined;
      this.lista = [];
    });
  }

  getProdutosDestaque({
    areaAppDestaque = 'Produtos',
    idTenant,
  }: { areaAppDestaque?: string; idTenant?: number } = {}): Resposta<ProdutoDestaque[]> {
    return this.ler('destaques-produtos', { areaAppDestaque, ...(idTenant && { idTenant }) });
  }

  /** The highlights of the cooperative, or of the tenant named. */
  getProdutosDestaqueSingular(
    categorias: readonly CategoriaDestaque[] = [],
    { idTenant }: { idTenant?: number | string } = {},
  ): Resposta<ProdutoDestaque[]> {
    return this.ler('destaques-vestra', {
      ...(categorias.length && { categorias: categorias.map(({ id }) => id).join() }),
      ...(idTenant && { idTenant }),
    });
  }

  getCategoriasDestaqueSingular(): Resposta<CategoriaDestaque[]> {
    return this.api.ler('Cms/destaques-vestra/categorias');
  }

  setProdutoSelecionado(produto: ProdutoDestaque | undefined): void {
    this.selecionado = produto;
  }

  getProdutoSelecionado(): ProdutoDestaque | undefined {
    return this.selecionado;
  }

  setProdutosDestaqueList(lista: ProdutoDestaque[]): void {
    this.lista = lista;
  }

  getProdutosDestaqueList(): ProdutoDestaque[] {
    return this.lista;
  }

  private ler(
    caminho: string,
    params: Record<string, string | number>,
  ): Resposta<ProdutoDestaque[]> {
    const semAviso = String(ehSeguradora());
    return this.api.ler(`Cms/${caminho}`, {
      params,
      headers: { hideloading: semAviso, hideError: semAviso },
    });
  }
}
