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

/** The requests that take attachments, as their paths name them. */
export type PedidoComAnexos =
  'comunicado' | 'pep' | 'pendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'reanalise';
export type Solicitacao =
  'solucaopendencia' | 'prorrogacao' | 'cancelamentopagamentos' | 'juntamedica' | 'reanalise';

/** The claims of the life line's income protection. Its pages show their own loading signs. */
@Service()
export class VidaKovatService {
  private readonly api = inject(ApiService);

  /** Tells the list whether the member comes back from a request or from having sent it. */
  solicitacoesAceitas = 0;

  getApolicesVigentes(dataInicioAfastamento: string): Resposta<ApoliceVigenteKovat[]> {
    return this.api.ler(
      `${RAIZ}apolices/vigentes?${new URLSearchParams({ dataInicioAfastamento })}`,
      SEM_ESPERA,
    );
  }

  /** The kinds of document that a request needs; without a request, all kinds. */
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

  /** No situation asks for all of them. */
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

  /** The key is the claim's protocol for a cancellation, otherwise its `numeroJoker`. */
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
