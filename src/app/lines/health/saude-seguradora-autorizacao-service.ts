import { Service, inject } from '@angular/core';
import { map, of } from 'rxjs';

import { valoresEmTexto } from '#core/cms/situacoes-autorizacao-service';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { SEM_AVISOS, semAvisos } from '#core/http/cabecalhos';
import { MUDA_SOZINHO } from '#core/http/cache-service';
import { somente } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import type { Texto } from '#core/text/texto';
import {
  type AlertaAutorizacao,
  type AutorizacaoComplementar,
  type AutorizacaoDezeviZaude,
  type CartaNegativaAutorizacao,
  type DetalheAutorizacao,
  type EnvioDeDocumentos,
  type FiltroAutorizacaoDezeviZaude,
  type PacienteAutorizacao,
  type ProcedimentoDezeviZaude,
  ehDoCartao,
  filtroDoPaciente,
} from './autorizacao-dezevi-zaude';
import type {
  EspecialidadeAutorizacao,
  FiltroPrestadoresAutorizacao,
  OpcaoAutorizacao,
  PrestadorAutorizacao,
  SolicitacaoAutorizacao,
  TipoAtendimentoAutorizacao,
} from './solicitacao-autorizacao';

const RAIZ = 'Produto/dezeviz/saude/autorizacoes/';

/** The authorisations of the insurer's health members. */
@Service()
export class SaudeSeguradoraAutorizacaoService {
  private readonly api = inject(ApiService);

  getSituacoes(hideLoading = false): Resposta<SituacaoAutorizacao[]> {
    return this.api
      .ler<SituacaoAutorizacao[] | null>('Cms/dezeviz/saude/autorizacao/situacoes', {
        headers: semAvisos(hideLoading, false),
      })
      .pipe(map(valoresEmTexto));
  }

  getAutorizacoes(
    filtro: FiltroAutorizacaoDezeviZaude,
    hideLoading = false,
    hideError = false,
  ): Resposta<AutorizacaoDezeviZaude[]> {
    return this.api.consultar('Produto/dezeviz/saude/autorizacoes', filtro, {
      headers: semAvisos(hideLoading, hideError),
    });
  }

  /**
   * The newest authorisations of one card. Empty if the person has no CPF yet, since the back end finds them by
   * CPF.
   */
  getDoPaciente(paciente: PacienteAutorizacao): Resposta<AutorizacaoDezeviZaude[] | null> {
    if (!paciente.pessoa.cpf) return of({ data: [] });
    return this.getAutorizacoes(filtroDoPaciente(paciente.pessoa), ...SEM_AVISOS).pipe(
      map(somente((pedido) => ehDoCartao(pedido, paciente))),
    );
  }

  /** Refuses an authorisation that waits for the member's approval. */
  cancelarAutorizacao(
    numero: string,
    cpf: string,
    hideError = false,
    hideLoading = false,
  ): Resposta<boolean> {
    return this.api
      .acionar<boolean>(RAIZ + segmentos('cancelar', numero), {
        params: { cpfSelecionado: cpf },
        headers: semAvisos(hideLoading, hideError),
      })
      .pipe(aceitarComAviso());
  }

  getAutorizacao(
    numero: string,
    cpf?: string,
    hideLoading = false,
  ): Resposta<AutorizacaoDezeviZaude> {
    return this.api.ler(RAIZ + segmentos(numero), {
      params: cpf ? { cpf } : {},
      headers: semAvisos(hideLoading, false),
    });
  }

  deleteAutorizacao(numero: string): Resposta<unknown> {
    return this.api.apagar(RAIZ + segmentos(numero));
  }

  getDetalheAutorizacao(numero: string, hideLoading = true): Resposta<DetalheAutorizacao> {
    return this.api.ler(RAIZ + segmentos('detalhe', numero), {
      headers: semAvisos(hideLoading, false),
    });
  }

  /** Kept in the cache as long as the authorisation has this status. */
  getProcedimentos(
    numero: string,
    hideLoading = true,
    estado?: Texto,
  ): Resposta<{ itensProcedimento?: ProcedimentoDezeviZaude[] | null }> {
    return this.api.lerDoCache(RAIZ + segmentos('procedimentos', numero), {
      grupo: MUDA_SOZINHO,
      headers: semAvisos(hideLoading, false),
      estado,
    });
  }

  getCartaNegativaAutorizacoes(numero: string): Resposta<CartaNegativaAutorizacao> {
    return this.api.ler(RAIZ + segmentos('carta-negativa', numero), {
      headers: semAvisos(true, false),
    });
  }

  getAutorizacoesComplementares(
    numero: string,
    hideLoading = false,
  ): Resposta<AutorizacaoComplementar[]> {
    return this.api.ler(RAIZ + segmentos(numero, 'complementares'), {
      headers: semAvisos(hideLoading, false),
    });
  }

  getAutorizacaoComplementar(
    numero: string,
    id: string,
    hideLoading = false,
  ): Resposta<AutorizacaoComplementar> {
    return this.api.ler(RAIZ + segmentos(numero, 'complementares', id), {
      headers: semAvisos(hideLoading, false),
    });
  }

  postAutorizacao(
    solicitacao: SolicitacaoAutorizacao,
    hideLoading = false,
  ): Resposta<{ protocolo: string }> {
    return this.api
      .enviar<{ protocolo: string }>(`${RAIZ}solicitacoes`, solicitacao, {
        headers: semAvisos(hideLoading, false),
      })
      .pipe(aceitarComAviso(({ protocolo }) => protocolo));
  }

  putAnexarDocumentoAutorizacao(envio: EnvioDeDocumentos, hideLoading = false): Resposta<boolean> {
    return this.api
      .mudar<boolean>(`${RAIZ}envioDocumento`, envio, {
        headers: semAvisos(hideLoading, false),
      })
      .pipe(aceitarComAviso());
  }

  getAlertaAutorizacao(): Resposta<AlertaAutorizacao> {
    return this.api.lerDoCache(`${RAIZ}alertas/autorizacoes`, { grupo: MUDA_SOZINHO });
  }

  getTiposAtendimento(hideLoading = false): Resposta<TipoAtendimentoAutorizacao[]> {
    return this.api.lerDoCache(`${RAIZ}tiposatendimento`, {
      headers: semAvisos(hideLoading, false),
    });
  }

  getTiposMedicamento(): Resposta<OpcaoAutorizacao[]> {
    return this.api.lerDoCache(`${RAIZ}tiposmedicamento`);
  }

  getTiposSolicitacao(): Resposta<OpcaoAutorizacao[]> {
    return this.api.lerDoCache(`${RAIZ}tipossolicitacao`);
  }

  getFabricantes(): Resposta<OpcaoAutorizacao[]> {
    return this.api.lerDoCache(`${RAIZ}fabricantes`);
  }

  getConselhos(
    codigoTipoAtendimento: string,
    codigoCboEspecialidade?: string | null,
  ): Resposta<OpcaoAutorizacao[]> {
    return this.api.ler(`${RAIZ}conselhos`, {
      params: { codigoTipoAtendimento, ...(codigoCboEspecialidade && { codigoCboEspecialidade }) },
    });
  }

  getEspecialidades(codigoPlano: string): Resposta<EspecialidadeAutorizacao[]> {
    return this.api
      .lerDoCache<EspecialidadeAutorizacao[] | null>(
        RAIZ + segmentos('especialidades', codigoPlano),
      )
      .pipe(map(somente(({ codigo, descricao }) => codigo && descricao)));
  }

  getPrestadores(
    filtro: FiltroPrestadoresAutorizacao,
    hideLoading = false,
  ): Resposta<PrestadorAutorizacao[]> {
    return this.api.consultar(`${RAIZ}prestadores/`, filtro, {
      headers: semAvisos(hideLoading, false),
    });
  }

  getPacientes(): Resposta<PacienteAutorizacao[]> {
    return this.api.lerDoCache(`${RAIZ}pacientes`);
  }

  getLinkOuvidora(): Resposta<string> {
    return this.api.lerDoCache(`${RAIZ}links/ouvidoria`);
  }
}
