/*
 * Makes the HTTP calls of the insurer's provider guide: plans, search options, providers,
 * co-payments, the printable guide and favourites. The methods hand their request to `ApiService`
 * and return its observable, and the service keeps no data itself. Plans, qualifications and care
 * type labels are read through the cache, while searches and favourites are read without it. The
 * `semAvisos` headers say whether a call hides the loading sign and the error notice, in that
 * order.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { exigirEscritaAceita } from '#core/http/desfecho';
import type {
  EspecialidadeProcedimento,
  PlanoAtendido,
  PlanoGuia,
  PrestadorGuia,
  Qualificacao,
  TipoAtendimento,
  TipoEstabelecimento,
} from '../../lines/health/prestador-guia';

/** The plan of one of the member's cards. The guide searches among its providers. */
export interface PlanoCarteirinha extends PlanoGuia {
  /**
   * The two fields are required here, so a plan from a card has its card and contract numbers at
   * hand.
   */
  numeroCarteirinha: string;
  numContrato: string;
}

/**
 * The results page fills in the contract, plan, procedure and network; `codigoPrestador` is added
 * by the row of the provider.
 */
export interface PedidoCoparticipacao {
  numeroContrato: string;
  codigoPlano: string;
  codigoProcedimento: string;
  codigoPrestador: string;
  codigoRede: string;
}

type Parametros = Record<string, string | number | boolean>;

const RAIZ = 'guiamedicoseguros/';
/**
 * Hides the loading sign but still reports errors. Shared by the calls that let the caller choose
 * neither.
 */
const SEM_ESPERA = { headers: semAvisos(true, false) };

/** The insurer's provider guide. */
@Service()
export class GuiaMedicoDezevizV2Service {
  private readonly api = inject(ApiService);

  obterPlanos(params: Parametros = {}): Resposta<PlanoGuia[]> {
    return this.api.lerDoCache(`${RAIZ}planos`, { params, ...SEM_ESPERA });
  }

  obterPlanosAtendidosPrestador(params: Parametros, hideError = false): Resposta<PlanoAtendido[]> {
    return this.api.lerDoCache(`${RAIZ}planos-atendidos`, {
      params,
      headers: semAvisos(true, hideError),
    });
  }

  obterPlanoCarteirinha(
    params: Parametros,
    hideLoading = false,
    hideError = false,
  ): Resposta<PlanoCarteirinha[]> {
    return this.api.lerDoCache(`${RAIZ}plano-carteirinha`, {
      params,
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /** Turns the codes into texts, since a search joins several of them. */
  obterQualificacoes(): Resposta<Qualificacao[]> {
    // `data` is taken out and put back so that the rest of the answer passes through unchanged. A
    // code 6 becomes "6" and a missing one becomes empty text; a null list stays null.
    return this.api.lerDoCache<Qualificacao[] | null>(`${RAIZ}qualificacoes`, SEM_ESPERA).pipe(
      map(({ data, ...resposta }) => ({
        ...resposta,
        data: data && data.map((uma) => ({ ...uma, codigo: String(uma.codigo ?? '') })),
      })),
    );
  }

  obterTipoAtendimentoLabelsV2(): Resposta<TipoAtendimento[]> {
    return this.api.lerDoCache(`${RAIZ}tipo-atendimento-labels-novo`, SEM_ESPERA);
  }

  obterTiposPrestadores(params: Parametros): Resposta<TipoEstabelecimento[]> {
    // Errors are hidden when `urgencia` is left out and shown when it is given. The loose
    // comparison treats null like undefined, but `false` counts as given.
    return this.api.ler(`${RAIZ}tipos-prestadores`, {
      params,
      headers: semAvisos(false, params['urgencia'] == null),
    });
  }

  obterEspecialidadesProcedimentos(params: Parametros): Resposta<EspecialidadeProcedimento[]> {
    // The same rule as for the provider types, but it looks at `emergencia`: the key has to be
    // spelled this way for errors to show.
    const headers = semAvisos(false, params['emergencia'] == null);
    return this.api.ler(`${RAIZ}novo-guia-medico-especialidades-procedimentos`, {
      params,
      headers,
    });
  }

  /** The specialties and procedures of the care type `codAtendimento`. */
  guiaMedicoObterEspecialidadesProcedimentosV2(
    params: Parametros,
  ): Resposta<EspecialidadeProcedimento[]> {
    return this.api.ler(`${RAIZ}novo-guia-medico-especialidades-procedimentos-atualizado`, {
      params,
    });
  }

  /** One page; `mensagem` tells how many providers there are in all. */
  novoGuiaMedicoObterBuscaPrestadores(
    params: Parametros,
    hideLoading = false,
  ): Resposta<PrestadorGuia[]> {
    // Loading is shown unless the caller hides it, as with later pages; errors are reported either
    // way.
    return this.api.ler(`${RAIZ}novo-guia-medico-busca-prestadores`, {
      params,
      headers: semAvisos(hideLoading, false),
    });
  }

  obterBuscaPrestadores(params: Parametros, hideLoading = false): Resposta<PrestadorGuia[]> {
    // The same request under another name, so a change to the search above also affects the
    // callers of this one.
    return this.novoGuiaMedicoObterBuscaPrestadores(params, hideLoading);
  }

  /** Co-payments are shown if `indCondicao` is "1". */
  obterRegraCoparticipacaoGuiaMedico(
    codigoPlano: string,
    numeroContrato: string,
  ): Resposta<{ indCondicao: string }> {
    // These two paths do not start with `RAIZ`, as the co-payment calls lie outside the guide's
    // own root.
    return this.api.ler('produto/dezeviz/saude/coparticipacao/sempre', {
      params: { codigoPlano, numeroContrato },
      headers: semAvisos(false),
    });
  }

  obterCoparticipacaoGuiaMedico(
    pedido: PedidoCoparticipacao,
  ): Resposta<{ valCopart: number | string | null }[]> {
    return this.api.consultar('produto/dezeviz/saude/coparticipacao', pedido, {
      headers: semAvisos(false),
    });
  }

  obterGuiaImpresso(pedido: Parametros, hideLoading = false): Resposta<{ url?: string }> {
    // The answer carries the address of the PDF, not the document, and `url` may be missing, so
    // callers have to check it.
    return this.api.consultar(`${RAIZ}rede-credenciada/pdf`, pedido, {
      headers: semAvisos(hideLoading, false),
    });
  }

  obterListaPrestadoresFavoritos(): Resposta<PrestadorGuia[]> {
    return this.api.ler(`${RAIZ}prestadores/favoritos`);
  }

  favoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca: string): Observable<ApiResponse> {
    // The code goes both into the path and as the body. The answer passes through
    // `exigirEscritaAceita` before the caller sees it, as it does when a favourite is removed.
    return this.api
      .enviar<unknown>(caminhoDoFavorito(codigoBusca), codigoBusca)
      .pipe(exigirEscritaAceita());
  }

  desfavoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca: string): Observable<ApiResponse> {
    return this.api.apagar<unknown>(caminhoDoFavorito(codigoBusca)).pipe(exigirEscritaAceita());
  }

  /** After how many minutes a result list shows the survey; never with 0 or less. */
  obterConfiguracaoWidget(): Resposta<number> {
    return this.api.emSilencio.ler(`${RAIZ}configuracao-widget`);
  }
}

/**
 * Adding and removing share this path, so both address the same favourite. The code goes through
 * `segmentos` instead of being joined to the path as it is.
 */
function caminhoDoFavorito(codigoBusca: string): string {
  return `${RAIZ}prestadores/favoritos/${segmentos(codigoBusca)}`;
}
