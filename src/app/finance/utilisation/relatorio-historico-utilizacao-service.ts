import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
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
  private readonly api = inject(ApiService).emSilencio;

  getHistoricoUtilizacao(carteira: string, pagina: number): Resposta<HistoricoUtilizacaoGuia[]> {
    return this.api.ler(`${RAIZ}/${segmentos(carteira)}?pagina=${pagina}`);
  }

  /** The history of the person selected in the app, whom the headers name. */
  getHistoricoUtilizacaoCarteira(pagina: number): Resposta<HistoricoUtilizacaoGuia[]> {
    return this.api.ler(`${RAIZ}?pagina=${pagina}`);
  }

  postFiltroUtilizacao(
    filtro: FiltroHistoricoUtilizacaoRequisicao,
  ): Resposta<HistoricoUtilizacaoGuia[]> {
    return this.api.consultar(`${RAIZ}/filtro`, filtro);
  }

  getEspecialidadesHistoricoUtilizacao(): Resposta<EspecialidadeHistoricoUtilizacao[]> {
    return this.api.ler(`${RAIZ}/especialidades`);
  }

  getFiltrosAtendimentosHistoricoUtilizacao(): Resposta<TipoAtendimentoHistoricoUtilizacao[]> {
    return this.api.ler(`${RAIZ}/filtros-atendimentos`);
  }

  /** `data` is the guide's document in Base64. */
  getPdfHistoricoUtilizacao(id: string): Resposta<string> {
    return this.api.ler(`${RAIZ}/pdf/${segmentos(id)}`);
  }
}
