import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import type {
  EspecialidadeHistoricoUtilizacao,
  FiltroHistoricoUtilizacaoRequisicao,
  HistoricoUtilizacaoGuia,
  TipoAtendimentoHistoricoUtilizacao,
} from './utilizacao';
const RAIZ = 'Singular/historico-utilizacao';

/** The care that a cooperative's member has had. Lists come in pages of ten. */
@Service()
export class RelatorioHistoricoUtilizacaoService {
  private readonly api = inject(ApiService);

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
    const url = `${RAIZ}/filtro`;
    return this.api.enviar(url, filtro, { headers: semAvisos() });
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
    return this.api.semEnvelope.ler(RAIZ + caminho, { headers: semAvisos() });
  }
}
