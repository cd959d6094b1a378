import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import type { TipoTermo } from '../../core/models/tipo-termo';
import type {
  ExameCoparticipacao,
  PedidoDeSimulacao,
  PlanosComCopart,
  PrestadorCopart,
  ProcedimentoCopart,
  TermoCopart,
  ValoresDoPrestador,
} from './simulacao';
const RAIZ = 'Produto/dezeviz/';

/** What exams would cost the member, and where. Nothing is cached: prices change. */
@Service()
export class SimuladorCoparticipacaoService {
  private readonly api = inject(ApiService);

  obterExamesCoparticipacao(): Resposta<ExameCoparticipacao[]> {
    return this.ler('saude/coparticipacao/exames', {}, {});
  }

  /** Exams and providers go by their codes, joined by ",". */
  obterValoresCoparticipacao(
    carteira: string,
    plano: string,
    exames: string,
    prestadores: string,
  ): Resposta<ValoresDoPrestador[]> {
    const partes = [carteira, plano, exames, prestadores].map(encodeURIComponent);
    return this.ler(`saude/coparticipacao/valores/${partes.join('/')}`);
  }

  obterCodPrestadoresCoparticipacao(): Resposta<string[]> {
    return this.ler('saude/coparticipacao/prestadores', {}, {});
  }

  GetTermoTemplate(tipo: TipoTermo): Resposta<TermoCopart[]> {
    return this.ler(`termos/template/${tipo}`);
  }

  /** No `status`, or 0, is not accepted. */
  GetTermoStatus(tipo: TipoTermo): Resposta<{ status?: number | null }> {
    return this.ler(`termos/status/${tipo}`);
  }

  postAceiteTermoUso(body: { terms: TermoCopart[]; origin: string }): Observable<ApiResponse> {
    const url = `${RAIZ}termos/resposta`;
    return this.api.enviar(url, body, { headers: semAvisos() });
  }

  getDadosSimulacaoCoopart(
    pedido: PedidoDeSimulacao,
  ): Resposta<{ results?: { prestador?: PrestadorCopart[] | null } }> {
    return this.ler('saude/coparticipacao/dados-simulacao', { ...pedido });
  }

  ConsultaPlanosCopart(): Resposta<PlanosComCopart> {
    return this.ler('saude/copart/consulta-plano-contrato');
  }

  ObterProcedimentosCopart(carteira: string): Resposta<{ procedimentos?: ProcedimentoCopart[] }> {
    return this.ler('saude/copart/obter-procedimentos-copart', { carteira });
  }

  private ler<T>(
    caminho: string,
    params?: Record<string, string | number>,
    headers = semAvisos(),
  ): Observable<T> {
    return this.api.semEnvelope.ler(RAIZ + caminho, { params, headers });
  }
}
