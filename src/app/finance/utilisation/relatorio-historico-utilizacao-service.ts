import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { semAvisos } from '../../core/http/cabecalhos';
import type {
  EspecialidadeHistoricoUtilizacao,
  FiltroHistoricoUtilizacaoRequisicao,
  HistoricoUtilizacaoGuia,
  TipoAtendimentoHistoricoUtilizacao,
} from './utilizacao';

type Resposta<T> = Observable<ApiResponse<T | null>>;

const RAIZ = 'Singular/historico-utilizacao';

/** The care that a cooperative's member has had. Lists come in pages of ten. */
@Service()
export class RelatorioHistoricoUtilizacaoService {
  private readonly http = inject(HttpClient);

  getHistoricoUtilizacao(carteira: string, pagina: number): Resposta<HistoricoUtilizacaoGuia[]> {
    return this.ler(`/${encodeURIComponent(carteira)}?pagina=${pagina}`);
  }

  /** Of the selected person. */
  getHistoricoUtilizacaoCarteira(pagina: number): Resposta<HistoricoUtilizacaoGuia[]> {
    return this.ler(`?pagina=${pagina}`);
  }

  postFiltroUtilizacao(
    filtro: FiltroHistoricoUtilizacaoRequisicao,
  ): Resposta<HistoricoUtilizacaoGuia[]> {
    const url = `${environment.apiUrl}${RAIZ}/filtro`;
    return this.http.post<ApiResponse<HistoricoUtilizacaoGuia[]>>(url, filtro, {
      headers: semAvisos(),
    });
  }

  getEspecialidadesHistoricoUtilizacao(): Resposta<EspecialidadeHistoricoUtilizacao[]> {
    return this.ler('/especialidades');
  }

  getFiltrosAtendimentosHistoricoUtilizacao(): Resposta<TipoAtendimentoHistoricoUtilizacao[]> {
    return this.ler('/filtros-atendimentos');
  }

  /** `data` is the guide's document in Base64. */
  getPdfHistoricoUtilizacao(id: string): Resposta<string> {
    return this.ler(`/pdf/${encodeURIComponent(id)}`);
  }

  private ler<T>(caminho: string): Observable<T> {
    return this.http.get<T>(environment.apiUrl + RAIZ + caminho, { headers: semAvisos() });
  }
}
