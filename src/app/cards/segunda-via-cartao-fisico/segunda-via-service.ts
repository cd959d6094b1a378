/*
 * Reads the reasons for a new card, sends a request for one and finds the request in progress for
 * a given card. Sending and listing use the same path. The reasons go through the cache, while the
 * requests are read with `ler`.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { environment } from '#core/config/environment';
import { ApiService, type Resposta } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type { Beneficiario } from '#core/models/beneficiario';
import type { MotivoSegundaVia, PedidoSegundaVia, SolicitacaoSegundaVia } from './segunda-via';

const SOLICITACOES = 'Produto/vestra/cartao/segunda-via';

/** New physical cards for a cooperative's members. */
@Service()
export class SegundaViaService {
  private readonly api = inject(ApiService).emSilencio;

  obterSegundaViaCartaoMotivos(): Resposta<MotivoSegundaVia[]> {
    return this.api.lerDoCache('Cms/cartao/segunda-via/motivos');
  }

  solicitarSegundaViaCartao(pedido: PedidoSegundaVia): Resposta<{ numeroProtocolo?: string }> {
    return this.api
      .enviar<{ numeroProtocolo?: string }>(SOLICITACOES, pedido, {
        headers: { tenant: environment.tenant },
      })
      .pipe(aceitarComAviso(({ numeroProtocolo }) => numeroProtocolo));
  }

  obterSolicitacoesSegundaViaCartao(): Resposta<SolicitacaoSegundaVia[]> {
    return this.api.ler(SOLICITACOES);
  }

  /** The request in progress for this person's card. Null if there is none. */
  obterSolicitacaoDoBeneficiario({
    numeroCarteira,
  }: Pick<Beneficiario, 'numeroCarteira'>): Observable<SolicitacaoSegundaVia | null> {
    // The list is filtered here by card number. A request counts only if its protocol has more
    // than two characters: "12" or a missing one is skipped, "123" is accepted. `exigirLista`
    // throws on a refusal, so null means that the list came and had no match.
    return this.obterSolicitacoesSegundaViaCartao().pipe(
      map(
        (resposta) =>
          exigirLista(resposta).find(
            ({ carteira, protocolo }) =>
              carteira === numeroCarteira && (protocolo ?? '').length > 2,
          ) ?? null,
      ),
    );
  }
}
