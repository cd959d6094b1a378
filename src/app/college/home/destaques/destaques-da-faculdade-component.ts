import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { semEsperarDemais } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { umaVez } from '#core/state/uma-vez';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { SecaoCardComponent } from '#ui/display/widgets/secao-card/secao-card-component';
import type { ProdutoDestaque } from '../../../shell/news/produto-destaque';
import { ProdutoDestaqueService } from '../../../shell/news/produto-destaque-service';
import { ID_TENANT_FACULDADE } from '../../faculdade';

/** Offers for the student, and the college's own highlights. A list that is empty or has failed is not shown. */
@Component({
  selector: 'fv-destaques',
  imports: [CarregandoComponent, SecaoCardComponent],
  templateUrl: './destaques-da-faculdade-component.html',
  styleUrl: './destaques-da-faculdade-component.scss',
})
export class DestaquesDaFaculdadeComponent {
  private readonly abrirService = servicoAoUsar(() =>
    import('../abrir-da-home-service').then((m) => m.AbrirDaHomeService),
  );
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly produtoDestaqueService = inject(ProdutoDestaqueService);

  private readonly daFaculdade = { idTenant: ID_TENANT_FACULDADE };
  protected readonly produtosDestaques = lerDestaques(
    this.produtoDestaqueService.getProdutosDestaque(this.daFaculdade),
  );
  protected readonly produtosSingular = lerDestaques(
    this.produtoDestaqueService.getProdutosDestaqueSingular([], this.daFaculdade),
  );
  /** What stands below them waits for that, so as not to move under the finger. */
  readonly chegaram = semEsperarDemais(() => this.produtosDestaques() && this.produtosSingular());

  protected readonly abrirLink = umaVez(async (destaque: ProdutoDestaque) =>
    (await this.abrirService()).abrirLink(destaque),
  );
  protected readonly abrirDestaque = umaVez(async (destaque: ProdutoDestaque) =>
    (await this.abrirService()).abrirDestaque(destaque),
  );

  protected verTodosDestaques(): void {
    void this.navegacaoService.avancar('/orbel/destaques-singular', {
      queryParams: this.daFaculdade,
    });
  }
}

/** Nothing while it loads. */
function lerDestaques(pedido: Resposta<ProdutoDestaque[]>) {
  return toSignal(
    pedido.pipe(
      map(({ data }) => data?.filter((destaque) => destaque?.titulo) ?? []),
      catchError(() => of([])),
    ),
  );
}
