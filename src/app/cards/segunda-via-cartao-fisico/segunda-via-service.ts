import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '../../core/config/environment';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import { CacheService } from '../../core/http/cache-service';
import type { Beneficiario } from '../../core/models/beneficiario';
import type { MotivoSegundaVia, PedidoSegundaVia, SolicitacaoSegundaVia } from './segunda-via';

/** New physical cards for a cooperative's members. */
@Service()
export class SegundaViaService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  obterSegundaViaCartaoMotivos(): Resposta<MotivoSegundaVia[]> {
    const url = `${environment.apiUrl}Cms/cartao/segunda-via/motivos`;
    return this.cache.loadFromObservable(url, this.ler<MotivoSegundaVia[]>(url));
  }

  solicitarSegundaViaCartao(pedido: PedidoSegundaVia): Resposta<{ numeroProtocolo?: string }> {
    return this.api.enviar(this.url, pedido, {
      headers: { tenant: environment.tenant, ...semAvisos() },
    });
  }

  obterSolicitacoesSegundaViaCartao(): Resposta<SolicitacaoSegundaVia[]> {
    return this.ler(this.url);
  }

  /** The one in progress for this person's card. */
  obterSolicitacaoDoBeneficiario({
    numeroCarteira,
  }: Pick<Beneficiario, 'numeroCarteira'>): Observable<SolicitacaoSegundaVia | null> {
    return this.obterSolicitacoesSegundaViaCartao().pipe(
      map(
        ({ data }) =>
          data?.find(
            ({ carteira, protocolo }) =>
              carteira === numeroCarteira && (protocolo ?? '').length > 2,
          ) ?? null,
      ),
    );
  }

  private ler<T>(url: string): Resposta<T> {
    return this.api.ler(url, { headers: semAvisos() });
  }

  private get url(): string {
    return `${environment.apiUrl}Produto/vestra/cartao/segunda-via`;
  }
}
