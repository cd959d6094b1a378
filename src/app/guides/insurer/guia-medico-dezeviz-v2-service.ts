import { HttpParams } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { ApiService, type Resposta } from '../../core/http/api-service';
import { CacheService } from '../../core/http/cache-service';
import { semAvisos } from '../../core/http/cabecalhos';
import { exigirEscritaAceita } from '../../core/http/escrita-aceita';
import type {
  EspecialidadeProcedimento,
  PlanoAtendido,
  PlanoGuia,
  PrestadorGuia,
  Qualificacao,
  TipoAtendimento,
  TipoEstabelecimento,
} from './prestador-guia';

/** A plan by which the member may search the guide. */
export interface PlanoCarteirinha extends PlanoGuia {
  numeroCarteirinha: string;
  numContrato: string;
}

export interface PedidoCoparticipacao {
  numeroContrato: string;
  codigoPlano: string;
  codigoProcedimento: string;
  codigoPrestador: string;
  codigoRede: string;
}

type Parametros = Record<string, string | number | boolean>;

/** The insurer's provider guide. */
@Service()
export class GuiaMedicoDezevizV2Service {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService);

  obterPlanos(params: Parametros = {}): Resposta<PlanoGuia[]> {
    return this.lerGuardado('planos', params);
  }

  obterPlanosAtendidosPrestador(params: Parametros): Resposta<PlanoAtendido[]> {
    return this.lerGuardado('planos-atendidos', params);
  }

  obterPlanoCarteirinha(
    params: Parametros,
    hideLoading = false,
    hideError = false,
  ): Resposta<PlanoCarteirinha[]> {
    return this.lerGuardado('plano-carteirinha', params, semAvisos(hideLoading, hideError));
  }

  obterQualificacoes(): Resposta<Qualificacao[]> {
    return this.lerGuardado('qualificacoes');
  }

  obterTipoAtendimentoLabelsV2(): Resposta<TipoAtendimento[]> {
    return this.lerGuardado('tipo-atendimento-labels-novo');
  }

  obterTiposPrestadores(params: Parametros): Resposta<TipoEstabelecimento[]> {
    return this.ler('tipos-prestadores', params, semAvisos(false, params['urgencia'] == null));
  }

  obterEspecialidadesProcedimentos(params: Parametros): Resposta<EspecialidadeProcedimento[]> {
    const headers = semAvisos(false, params['emergencia'] == null);
    return this.ler('novo-guia-medico-especialidades-procedimentos', params, headers);
  }

  /** Those of the care type `codAtendimento`. */
  guiaMedicoObterEspecialidadesProcedimentosV2(
    params: Parametros,
  ): Resposta<EspecialidadeProcedimento[]> {
    return this.ler('novo-guia-medico-especialidades-procedimentos-atualizado', params);
  }

  /** One page; `mensagem` tells how many providers there are in all. */
  novoGuiaMedicoObterBuscaPrestadores(
    params: Parametros,
    hideLoading = false,
  ): Resposta<PrestadorGuia[]> {
    return this.ler('novo-guia-medico-busca-prestadores', params, semAvisos(hideLoading, false));
  }

  obterBuscaPrestadores(params: Parametros, hideLoading = false): Resposta<PrestadorGuia[]> {
    return this.novoGuiaMedicoObterBuscaPrestadores(params, hideLoading);
  }

  /** Values are shown when `indCondicao` is "1". */
  obterRegraCoparticipacaoGuiaMedico(
    codigoPlano: string,
    numeroContrato: string,
  ): Resposta<{ indCondicao: string }> {
    return this.api.ler('produto/dezeviz/saude/coparticipacao/sempre', {
      params: { codigoPlano, numeroContrato },
      headers: semAvisos(false),
    });
  }

  obterCoparticipacaoGuiaMedico(
    pedido: PedidoCoparticipacao,
  ): Resposta<{ valCopart: number | string | null }[]> {
    return this.api.enviar('produto/dezeviz/saude/coparticipacao', pedido, {
      headers: semAvisos(false),
    });
  }

  obterGuiaImpresso(pedido: Parametros, hideLoading = false): Resposta<{ url?: string }> {
    return this.api.enviar(url('rede-credenciada/pdf'), pedido, {
      headers: semAvisos(hideLoading, false),
    });
  }

  obterListaPrestadoresFavoritos(): Resposta<PrestadorGuia[]> {
    return this.ler('prestadores/favoritos');
  }

  favoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca: string): Observable<ApiResponse> {
    return this.api
      .enviar<unknown>(urlDoFavorito(codigoBusca), codigoBusca)
      .pipe(exigirEscritaAceita());
  }

  desfavoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca: string): Observable<ApiResponse> {
    return this.api.apagar<unknown>(urlDoFavorito(codigoBusca)).pipe(exigirEscritaAceita());
  }

  /** After how many minutes a result list shows the survey; never with 0 or less. */
  obterConfiguracaoWidget(): Resposta<number> {
    return this.ler('configuracao-widget');
  }

  private ler<T>(caminho: string, params: Parametros = {}, headers = {}): Resposta<T> {
    return this.api.ler(url(caminho), { params, headers });
  }

  /** Each page, provider and person has an answer of its own in the cache. */
  private lerGuardado<T>(
    caminho: string,
    params: Parametros = {},
    headers = semAvisos(true, false),
  ): Resposta<T> {
    const query = new HttpParams({ fromObject: params }).toString();
    const chave = url(caminho) + (query && `?${query}`);
    return this.cache.loadFromObservable(chave, this.ler<T>(caminho, params, headers));
  }
}

function url(caminho: string): string {
  return `${environment.apiUrl}guiamedicoseguros/${caminho}`;
}

function urlDoFavorito(codigoBusca: string): string {
  return url(`prestadores/favoritos/${encodeURIComponent(codigoBusca)}`);
}
