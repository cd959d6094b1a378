/*
 * Loads the highlights of the insurer or the cooperative, shares the list through
 * `ProdutoDestaqueService`, and opens the one that the member picks. The service that opens them
 * is imported on demand, which keeps its code out of this block's own.
 */
import { Component, computed, inject } from '@angular/core';
import { map, tap } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SecaoCardComponent } from '#ui/display/widgets/secao-card/secao-card-component';
import type { ProdutoDestaque } from '../../news/produto-destaque';
import { ProdutoDestaqueService } from '../../news/produto-destaque-service';
import { carregarBloco, lerLista } from '../carregar-bloco';

/** The insurer's highlights, or those of the cooperative. */
@Component({
  selector: 'app-destaques',
  imports: [EsperaComponent, SecaoCardComponent],
  templateUrl: './destaques-component.html',
  styleUrl: './destaques-component.scss',
})
export class DestaquesComponent {
  private readonly destaqueService = servicoAoUsar(() =>
    import('./destaque-service').then((m) => m.DestaqueService),
  );
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly produtoDestaqueService = inject(ProdutoDestaqueService);

  protected readonly seguradora = ehSeguradora();
  /**
   * Entries with neither a title nor an image are dropped before the list is shared, so whoever
   * reads the shared list gets the same entries as this block.
   */
  protected readonly destaques = carregarBloco(() =>
    this.obterDestaques().pipe(
      map((resposta) => lerLista(resposta).filter(({ titulo, imagem }) => titulo || imagem)),
      tap((lista) => this.produtoDestaqueService.setProdutosDestaqueList(lista)),
    ),
  );
  /** Only the insurer's members are told of a failure; elsewhere the block is left out. */
  protected readonly mostrar = computed(() => {
    // No value means that the list is still loading or has failed. An empty list is a value, and
    // hides the block for the insurer's members too.
    const lista = this.destaques.valor();
    if (lista) return lista.length > 0;
    return this.seguradora || this.destaques.recurso.status() !== 'error';
  });

  /**
   * `umaVez` wraps the import of the service as well as the opening, so both count as one run.
   */
  protected readonly abrirLink = umaVez(async (destaque: ProdutoDestaque) =>
    (await aindaAqui(this.destaqueService())).abrirLink(destaque),
  );

  protected verTudo(): void {
    void this.navegacaoService.avancar('/orbel/destaques-singular');
  }

  /**
   * The cooperative's request takes no arguments; the insurer's names an area and the tenant, and
   * tenant 5 has an area of its own.
   */
  private obterDestaques() {
    if (!this.seguradora) return this.produtoDestaqueService.getProdutosDestaqueSingular();
    const { idTenant } = environment;
    const areaAppDestaque = idTenant === 5 ? 'Vestra' : 'Produtos';
    return this.produtoDestaqueService.getProdutosDestaque({ areaAppDestaque, idTenant });
  }
}
