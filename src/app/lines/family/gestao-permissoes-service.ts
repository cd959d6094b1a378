import { Service, inject } from '@angular/core';
import { map, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta, chaveDe, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { CacheService } from '#core/http/cache-service';
import { copiaENovo } from '#core/http/copia-e-novo';
import { exigirResposta, somente } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type { DadosSegurado } from '../health/dados-segurado';
import {
  type AceiteDosTermos,
  type AlteracaoDePermissoes,
  type Concedente,
  type FuncionalidadeCompartilhada,
  type MembroDaFamilia,
  type PacientePermitido,
  type PermissaoCompartilhada,
  type PermissoesRecebidas,
  type StatusTermoPermissoes,
  type TermoDePermissoes,
  comStatusLido,
} from './permissoes';

export type { PacientePermitido, PermissoesRecebidas, StatusTermoPermissoes };

const CAMINHO = 'Produto/dezeviz/gestao-permissao';
const SEGURADOS = `${CAMINHO}/dadossegurados`;
const DOIS_DIAS = 2 * 86_400;
const comPessoa = somente<DadosSegurado>(({ segurado }) => segurado?.pessoa);

/** The permissions by which families with the insurer's health plan share its services with each other. */
@Service()
export class GestaoPermissoesService {
  private readonly api = inject(ApiService);
  private readonly cache = inject(CacheService);

  GetPermissoes(
    contrato: string,
    codigoFamilia: string,
    produto = 'saude',
    hideError = true,
    hideLoading = true,
  ): Resposta<MembroDaFamilia[]> {
    return this.ler(
      `obter-permissoes/${segmentos(produto, contrato, codigoFamilia)}`,
      hideLoading,
      hideError,
    );
  }

  GetPermissoesCompartilhadas(
    documento: string,
    contrato: string,
    codigoFamilia: string,
    produto = 'saude',
    hideError = true,
    hideLoading = true,
  ): Resposta<{ permissionsList?: PermissaoCompartilhada[] | null }> {
    const caminho = segmentos('compartilhadas', produto, contrato, documento, codigoFamilia);
    return this.ler(`obter-permissoes/${caminho}`, hideLoading, hideError);
  }

  GetPermissoesRecebidas(
    contrato: string,
    codigoFamilia: string,
    produto = 'saude',
    hideError = true,
    hideLoading = true,
  ): Resposta<{ permissions?: Concedente[] | null }> {
    const caminho = segmentos('recebidas', produto, contrato, codigoFamilia);
    return this.ler(`obter-permissoes/${caminho}`, hideLoading, hideError);
  }

  GetPermissoesRecebidasStatus(
    contrato: string,
    codigoFamilia: string,
    status: 'PENDING' | 'ACCEPTED',
    produto = 'saude',
    hideError = true,
    hideLoading = true,
  ): Resposta<PermissoesRecebidas[]> {
    const caminho = segmentos('recebidas', produto, contrato, codigoFamilia, status);
    return this.ler(`obter-permissoes/${caminho}`, hideLoading, hideError);
  }

  /** Sent by the relative who shares. */
  PostPermissoes(
    corpo: AlteracaoDePermissoes,
    hideError = true,
    hideLoading = true,
  ): Resposta<{ protocol: string }> {
    return this.api
      .enviar<{ protocol: string }>(CAMINHO, corpo, {
        headers: semAvisos(hideLoading, hideError),
      })
      .pipe(aceitarComAviso(({ protocol }) => protocol));
  }

  /** Sent by the relative who accepts or refuses a permission. */
  PutPermissoes(
    corpo: AlteracaoDePermissoes,
    hideError = true,
    hideLoading = true,
  ): Resposta<{ protocol: string }> {
    return this.api
      .mudar<{ protocol: string }>(CAMINHO, corpo, {
        headers: semAvisos(hideLoading, hideError),
      })
      .pipe(aceitarComAviso(({ protocol }) => protocol));
  }

  GetTermo(hideError = true, hideLoading = true): Resposta<TermoDePermissoes[]> {
    return this.ler('termo', hideLoading, hideError);
  }

  GetTermoStatus(hideError = true, hideLoading = true): Resposta<StatusTermoPermissoes> {
    return this.ler<StatusTermoPermissoes>('termo/status', hideLoading, hideError).pipe(
      map(comStatusLido),
    );
  }

  postAceiteTermoUso(
    aceite: AceiteDosTermos,
    hideError = true,
    hideLoading = true,
  ): Resposta<unknown> {
    return this.api.enviar(`${CAMINHO}/termo`, aceite, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /** The relatives who share their plans. The member may act only for those with `permissionGranted`. */
  GetPacientes(
    funcionalidade: FuncionalidadeCompartilhada,
    hideError = true,
    hideLoading = true,
  ): Resposta<{ dadosSegurados?: PacientePermitido[] }> {
    return this.ler(`pacientes/${funcionalidade}`, hideLoading, hideError);
  }

  /**
   * The member, and the relatives whose card the member may see. Always asks the back end; without network it
   * returns the last answer, so that the cards on the phone can be opened.
   */
  getDadosSeguradosGestaoPermissao(
    hideLoading = true,
    hideError = true,
  ): Resposta<DadosSegurado[]> {
    return this.api
      .lerDoCache<DadosSegurado[] | null>(SEGURADOS, {
        headers: semAvisos(hideLoading, hideError),
        segundos: 0,
        semRede: DOIS_DIAS,
      })
      .pipe(map(comPessoa));
  }

  /**
   * For lists of cards, which members open at a clinic's reception: first the cards of the last visit, then the
   * back end's answer.
   */
  verDadosSegurados(): Resposta<DadosSegurado[]> {
    const chave = chaveDe(SEGURADOS);
    const ler = async () => {
      const guardada = await this.cache.get<ApiResponse<DadosSegurado[] | null>>(chave);
      const copia = guardada && comPessoa(guardada);
      // Don't show an empty list from the cache: wait for the answer.
      return copia?.data?.length ? copia : null;
    };
    return copiaENovo(
      { ler, apagar: () => this.cache.remove(chave) },
      this.getDadosSeguradosGestaoPermissao().pipe(
        tap((resposta) => {
          // The cache doesn't store empty answers, so the old copy must be removed.
          if (!exigirResposta(resposta)) void this.cache.remove(chave);
        }),
      ),
    );
  }

  private ler<T>(caminho: string, hideLoading: boolean, hideError: boolean): Resposta<T> {
    return this.api.ler(`${CAMINHO}/${caminho}`, { headers: semAvisos(hideLoading, hideError) });
  }
}
