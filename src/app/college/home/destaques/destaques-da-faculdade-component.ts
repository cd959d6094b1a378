/*
 * Loads two lists of highlights separately, so that one can fail without hiding the other.
 * `visiveis` turns each into what the template may show, and `chegaram` combines them into a
 * signal for the blocks below. Lists that failed are requested again when the user comes back to
 * the page or when `atualizacoes` grows. The code that opens a highlight loads on the first tap.
 */
import {
  Component,
  type ResourceRef,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';

import { consulta, semEsperarDemais, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { SecaoCardComponent } from '#ui/display/widgets/secao-card/secao-card-component';
import { lerLista } from '../../../shell/home/carregar-bloco';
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

  /** Grows each time the home is loaded again. */
  readonly atualizacoes = input.required<number>();

  /**
   * Shared by both requests and by the link to the full list, so that all of them concern the same
   * tenant.
   */
  private readonly daFaculdade = { idTenant: ID_TENANT_FACULDADE };
  private readonly ofertas = consulta(
    () => this.produtoDestaqueService.getProdutosDestaque(this.daFaculdade),
    lerLista,
  );
  private readonly destaques = consulta(
    () => this.produtoDestaqueService.getProdutosDestaqueSingular([], this.daFaculdade),
    lerLista,
  );
  protected readonly produtosDestaques = computed(() => visiveis(this.ofertas));
  protected readonly produtosSingular = computed(() => visiveis(this.destaques));
  /** The blocks below wait until this is true: otherwise they would move when the highlights appear. */
  readonly chegaram = semEsperarDemais(() => this.produtosDestaques() && this.produtosSingular());

  protected readonly abrirLink = umaVez(async (destaque: ProdutoDestaque) =>
    (await aindaAqui(this.abrirService())).abrirLink(destaque),
  );
  protected readonly abrirDestaque = umaVez(async (destaque: ProdutoDestaque) =>
    (await aindaAqui(this.abrirService())).abrirDestaque(destaque),
  );

  constructor() {
    // A list that has loaded or is still loading is left alone; only a failed one is requested
    // again.
    const tentarDeNovo = () => {
      for (const lista of [this.ofertas, this.destaques])
        if (lista.status() === 'error') lista.reload();
    };
    aoVoltar(tentarDeNovo);
    // `atualizacoes` must stay the only dependency. `tentarDeNovo` reads each list's status, and
    // without `untracked` a list that keeps failing would start the effect, and so the request,
    // over and over.
    effect(() => {
      if (this.atualizacoes()) untracked(tentarDeNovo);
    });
  }

  protected verTodosDestaques(): void {
    void this.navegacaoService.avancar('/orbel/destaques-singular', {
      queryParams: this.daFaculdade,
    });
  }
}

/** Undefined while the list is loading for the first time. */
function visiveis(
  lista: ResourceRef<ProdutoDestaque[] | undefined>,
): ProdutoDestaque[] | undefined {
  // A repeated request has the status 'reloading', so it doesn't pass here and `chegaram` isn't
  // set back.
  if (lista.status() === 'loading') return undefined;
  // An item needs a title or a picture to stay. A list without a value becomes [], which is truthy
  // and so counts as arrived, unlike undefined.
  return valorDe(lista)?.filter(({ titulo, imagem }) => titulo || imagem) ?? [];
}
