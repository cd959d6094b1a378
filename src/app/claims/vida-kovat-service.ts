import { Service, inject } from '@angular/core';
import { tap } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { aceitarComAviso } from '#core/http/desfecho';
import type { FiltroPaginado } from '../lines/life/vida';
import type {
  ApoliceVigenteKovat,
  PagamentosSinistroKovat,
  ProtocoloComunicadoKovat,
  SinistroKovat,
  SituacaoSinistroKovat,
  TipoAnexoSinistroKovat,
  TipoPagamentoSinistroKovat,
} from './sinistro';

const RAIZ = 'Produto/dezeviz/vida/kovat/';
const SEM_ESPERA = { headers: semAvisos(true, false) };

/** The requests that take attachments. These words are part of their paths. */
export type PedidoComAnexos =
  'comunicado' | 'pep' | 'pendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'reanalise';
export type Solicitacao =
  'solucaopendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'juntamedica' | 'reanalise';

/**
 * The claims of the life line's income protection. There is no general loading sign: the pages show their own.
 */
@Service()
export class VidaKovatService {
  private readonly api = inject(ApiService);

  /**
   * Counts the accepted requests. By it the list knows whether the member has sent the request that they come
   * back from.
   */
  solicitacoesAceitas = 0;

  getApolicesVigentes(dataInicioAfastamento: string): Resposta<ApoliceVigenteKovat[]> {
    return this.api.ler(
      `${RAIZ}apolices/vigentes?${new URLSearchParams({ dataInicioAfastamento })}`,
      SEM_ESPERA,
    );
  }

  /** The kinds of document that a request takes. Without `pedido`, all kinds. */
  getTiposAnexoSinistro(pedido?: PedidoComAnexos): Resposta<TipoAnexoSinistroKovat[]> {
    return this.api.lerDoCache(
      `${RAIZ}sinistros/${pedido ? `${pedido}/` : ''}tiposanexo`,
      SEM_ESPERA,
    );
  }

  getTiposPagamentoSinistro(): Resposta<TipoPagamentoSinistroKovat[]> {
    return this.api.ler(`${RAIZ}sinistros/tipospagamento`, SEM_ESPERA);
  }

  getSituacoesSinistro(): Resposta<SituacaoSinistroKovat[]> {
    return this.api.lerDoCache('Cms/dezeviz/vida/kovat/sinistros/situacoes', SEM_ESPERA);
  }

  /** An empty `situacoes` means all situations. */
  getSinistros(
    filtro: FiltroPaginado & { situacoes: readonly string[] },
  ): Resposta<SinistroKovat[]> {
    return this.api.consultar(`${RAIZ}sinistros`, filtro, SEM_ESPERA);
  }

  getSinistro(protocolo: string): Resposta<SinistroKovat> {
    return this.api.ler(RAIZ + segmentos('sinistros', protocolo), SEM_ESPERA);
  }

  getPagamentosSinistro(processo: string): Resposta<PagamentosSinistroKovat> {
    return this.api.ler(RAIZ + segmentos('sinistros', processo, 'pagamentos'), SEM_ESPERA);
  }

  postSinistro(comunicado: object): Resposta<ProtocoloComunicadoKovat[]> {
    return this.api
      .enviar<ProtocoloComunicadoKovat[]>(`${RAIZ}sinistros/comunicados`, comunicado, SEM_ESPERA)
      .pipe(aceitarComAviso((protocolos) => protocolos.length));
  }

  /** `chave` is the claim's protocol for a cancellation, and its `numeroJoker` for all other requests. */
  postSolicitacao(solicitacao: Solicitacao, chave: string, corpo: object): Resposta<unknown> {
    const caminho = RAIZ + segmentos('sinistros', chave, solicitacao);
    return this.api.enviar<unknown>(caminho, corpo, SEM_ESPERA).pipe(
      aceitarComAviso((dados) => typeof dados !== 'object' || Object.keys(dados).length),
      tap(({ data }) => {
        if (data) this.solicitacoesAceitas++;
      }),
    );
  }
}
