import { Service, inject } from '@angular/core';
import { type Observable, defer, filter, map, of } from 'rxjs';

import { ehSeguradora, environment } from '../core/config/environment';
import { PlataformaStore } from '../core/config/plataforma-store';
import { ApiService, type Resposta } from '../core/http/api-service';
import { caminhos } from '../core/http/caminhos';
import { TipoPlataforma } from '../core/models/tipo-plataforma';
import { AreasAppStoreService } from '../core/state/areas-app-store-service';
import { SaudeSingularService } from '../core/state/saude-singular-service';
import type { DadosSegurado } from './dados-segurado';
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

  /** The cooperative's plan alone, for who has one. */
  obterPlanoCards(): Observable<ProdutoCard[]> {
    if (ehSeguradora() || this.plataformaStore.is(TipoPlataforma.FaculdadeVestra)) return of([]);
    return defer(() => this.saudeSingularService.getCarteirasPlano(false)).pipe(
      map((resposta) => (resposta?.data?.length ? [{ ...CARD_PLANO }] : [])),
    );
  }

  getSegurados(): Resposta<DadosSegurado[]> {
    const url = `${environment.apiUrl}Produto/dezeviz/saude/segurados`;
    return this.api.lerDoCache(url);
  }

  obterOfertasProdutos(): Resposta<ProdutoCorretora[]> {
    const url = `${environment.apiUrl}Oferta/produtos`;
    return this.api.lerDoCache(url, { headers: { hideError: 'true' } });
  }

  /** `data` is the address at which the broker sells the product to the member; it is new each time. */
  obterInfoCorretoraProdutos(produto: string, utm = '', origem = 'produtos'): Resposta<string> {
    const url = `${environment.apiUrl}${caminhos.corretora}/${encodeURIComponent(produto)}`;
    return this.api.ler(url, { params: { origem, utm, t: String(Date.now()) } });
  }
}
