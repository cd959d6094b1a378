import { Service, inject } from '@angular/core';
import { tap } from 'rxjs';

import { environment } from '../core/config/environment';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import { CacheService } from '../core/http/cache-service';
import type { FiltroPaginado } from '../pension-life/vida';
import type {
  ApoliceVigenteKovat,
  PagamentosSinistroKovat,
  ProtocoloComunicadoKovat,
  SinistroKovat,
  SituacaoSinistroKovat,
  TipoAnexoSinistroKovat,
  TipoPagamentoSinistroKovat,
} from './sinistro';
/** The requests that take attachments, as their paths name them. */
export type PedidoComAnexos =
  'comunicado' | 'pep' | 'pendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'reanalise';
export type Solicitacao =
  'solucaopendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'juntamedica' | 'reanalise';

/** The claims of the life line's income protection. Its pages show their own loading signs. */
@Service()
export class VidaKovatService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  /** Tells the list whether the member comes back from a request or from having sent it. */
  solicitacoesAceitas = 0;

  getApolicesVigentes(dataInicioAfastamento: string): Resposta<ApoliceVigenteKovat[]> {
    return this.ler(url(`apolices/vigentes?${new URLSearchParams({ dataInicioAfastamento })}`));
  }

  /** Those of one kind of request, or all. */
  getTiposAnexoSinistro(pedido?: PedidoComAnexos): Resposta<TipoAnexoSinistroKovat[]> {
    return this.guardado(url(pedido ? `sinistros/${pedido}/tiposanexo` : 'sinistros/tiposanexo'));
  }

  getTiposPagamentoSinistro(): Resposta<TipoPagamentoSinistroKovat[]> {
    return this.ler(url('sinistros/tipospagamento'));
  }

  getSituacoesSinistro(): Resposta<SituacaoSinistroKovat[]> {
    return this.guardado(`${environment.apiUrl}Cms/dezeviz/vida/kovat/sinistros/situacoes`);
  }

  /** No situation asks for all of them. */
  getSinistros(
    filtro: FiltroPaginado & { situacoes: readonly string[] },
  ): Resposta<SinistroKovat[]> {
    return this.enviar('sinistros', filtro);
  }

  getSinistro(protocolo: string): Resposta<SinistroKovat> {
    return this.ler(url(`sinistros/${encodeURIComponent(protocolo)}`));
  }

  getPagamentosSinistro(processo: string): Resposta<PagamentosSinistroKovat> {
    return this.ler(url(`sinistros/${encodeURIComponent(processo)}/pagamentos`));
  }

  postSinistro(comunicado: object): Resposta<ProtocoloComunicadoKovat[]> {
    return this.enviar('sinistros/comunicados', comunicado);
  }

  /** The key is the claim's protocol for a cancellation, otherwise its `numeroJoker`. */
  postSolicitacao(solicitacao: Solicitacao, chave: string, corpo: object): Resposta<unknown> {
    return this.enviar(`sinistros/${encodeURIComponent(chave)}/${solicitacao}`, corpo).pipe(
      tap(({ data }) => {
        if (data) this.solicitacoesAceitas++;
      }),
    );
  }

  private guardado<T>(endereco: string): Resposta<T> {
    return this.cache.loadFromObservable(endereco, this.ler<T>(endereco));
  }

  private ler<T>(endereco: string): Resposta<T> {
    return this.api.ler(endereco, { headers: semAvisos(true, false) });
  }

  private enviar<T>(caminho: string, corpo: object): Resposta<T> {
    return this.api.enviar(url(caminho), corpo, { headers: semAvisos(true, false) });
  }
}

function url(caminho: string): string {
  return `${environment.apiUrl}Produto/dezeviz/vida/kovat/${caminho}`;
}
