import { Service, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService } from '#core/http/api-service';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { IndiceDeBuscaService, type RespostaDoIndice } from '#core/http/indice-de-busca-service';
import { Endereco } from '#core/models/endereco';
import { expressaoDoFiltro } from './expressoes-de-busca';
import type { FiltroResultado } from './filtro-resultado';
import type { Credenciado, EspecialidadeGuiaMedico } from './guia-medico-models';

const VERSAO = '2023-11-01';
export const CREDENCIADOS_POR_PAGINA = 10;

/** Providers and specialties: from the hosted index or, `online`, from our back end in its shape. */
@Service()
export class GuiaMedicoAzureSearchService {
  private readonly api = inject(ApiService);
  private readonly indice = inject(IndiceDeBuscaService);

  /** Pages count from 0. */
  pesquisar(
    online: boolean,
    habilitarDadosBrasil: boolean,
    termo: string | undefined,
    orderby: string,
    filtro: FiltroResultado,
    pagina = 0,
  ): Observable<RespostaDoIndice<Credenciado>> {
    const consulta = {
      search: termo ?? '',
      searchFields: 'nome',
      queryType: 'full',
      searchMode: 'all',
      orderby,
      filter: expressaoDoFiltro(filtro, environment.idTenant),
      skip: CREDENCIADOS_POR_PAGINA * pagina,
      count: true,
      top: filtro.removeFavorito === false ? 1000 : CREDENCIADOS_POR_PAGINA,
    };
    if (!online) return this.indice.consultar(`${this.prefixo}-index`, VERSAO, consulta);

    const nacional = habilitarDadosBrasil && {
      cidade: filtro.endereco?.cidade ?? '',
      estado: Endereco.getNomeEstado(filtro.endereco?.estado ?? ''),
      nomeEspecialidade: filtro.nomeEspecialidade,
    };
    const params = { carteira: filtro.carteira, habilitarDadosBrasil, pagina: pagina + 1 };
    return this.consultarOnline('credenciados-online', { ...consulta, ...nacional }, params);
  }

  obterEspecialidadesDisponiveis(
    online = false,
    habilitarDadosBrasil = false,
  ): Observable<RespostaDoIndice<EspecialidadeGuiaMedico>> {
    const consulta = {
      search: '',
      queryType: 'full',
      searchMode: 'all',
      orderby: 'nome asc',
      filter: `idTenant eq ${environment.idTenant}`,
      skip: 0,
      top: 100000,
    };
    return online
      ? this.consultarOnline('especialidades-online', consulta, { habilitarDadosBrasil })
      : this.indice.consultar(`${this.prefixo}-especialidades-index`, VERSAO, consulta);
  }

  private get prefixo(): string {
    return environment.production ? 'guiamedico' : 'guiamedicohom';
  }

  /** Our back end may refuse, as the index never does. */
  private consultarOnline<T>(
    caminho: string,
    consulta: object,
    params: Record<string, string | number | boolean>,
  ): Observable<RespostaDoIndice<T>> {
    const headers = this.indice.cabecalhos;
    return this.api.semEnvelope
      .consultar<RespostaDoIndice<T> & ApiResponse>(`GuiaMedico/${caminho}`, consulta, {
        headers,
        params,
      })
      .pipe(tap((resposta) => void exigirResposta(resposta)));
  }
}
