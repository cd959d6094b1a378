import { Service, inject } from '@angular/core';
import { type Observable, defer, filter, map, of } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { ehSeguradora } from '#core/config/environment';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { PlataformaStore } from '#core/settings/plataforma-store';
import type { DadosSegurado } from '../lines/health/dados-segurado';
import { CARD_PLANO, type ProdutoCard, cardsDasAreas } from './produto-card';
import type { ProdutoCorretora } from './produto-corretora';

/** The products that the member can have, and where they are sold. */
@Service()
export class ProdutosService {
  private readonly api = inject(ApiService);
  private readonly areasAppStoreService = inject(AreasAppStoreService);
  private readonly plataformaStore = inject(PlataformaStore);
  private readonly saudeSingularService = inject(SaudeSingularService);

  /** The member's product lines: once they are known, and again when they change. */
  obterProdutoCards(): Observable<ProdutoCard[]> {
    return this.areasAppStoreService.select('areas').pipe(
      filter((areas) => !!areas),
      map(cardsDasAreas),
    );
  }

  /** Only the cooperative's plan, if the member has one. */
  obterPlanoCards(): Observable<ProdutoCard[]> {
    if (ehSeguradora() || this.plataformaStore.is(TipoPlataforma.FaculdadeVestra)) return of([]);
    return defer(() => this.saudeSingularService.getCarteirasPlano(false)).pipe(
      map((resposta) => (resposta?.data?.length ? [{ ...CARD_PLANO }] : [])),
    );
  }

  getSegurados(): Resposta<DadosSegurado[]> {
    return this.api.lerDoCache('Produto/dezeviz/saude/segurados');
  }

  obterOfertasProdutos(): Resposta<ProdutoCorretora[]> {
    return this.api.lerDoCache('Oferta/produtos', { headers: semAvisos(false) });
  }

  /** `data` is the URL at which the broker sells the product to the member. It is new each time. */
  obterInfoCorretoraProdutos(produto: string, utm = '', origem = 'produtos'): Resposta<string> {
    return this.api.ler(`${caminhos.corretora}/${segmentos(produto)}`, {
      params: { origem, utm, t: String(Date.now()) },
    });
  }
}
