/*
 * Gathers the back-end calls for reimbursements and their previews, so that pages deal with typed
 * answers and not with paths. Each method only builds a path with its parameters or body and
 * returns the response stream; no state of a request is kept here. The choice of API method
 * matters: lerDoCache serves lists and links that may be reused, ler reads afresh, consultar sends
 * a filter or a question as a body, and enviar submits something. Errors are left to the callers.
 */
import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { somente } from '#core/http/dados-da-resposta';
import type { Codigo } from '#core/text/mesmo-codigo';
import { type BancoDaLista, BancosService } from '../../lines/payments/bancos-service';
import type {
  CalculoPreviaReembolso,
  Cid,
  Conselho,
  Especialidade,
  FiltroHistoricoReembolso,
  PacienteReembolso,
  PreviaReembolso,
  Reembolso,
  SeguradoContrato,
  SituacaoReembolso,
  Solicitacao,
  SolicitacaoAceita,
  TipoAnexo,
  TipoPagamento,
  TipoProcedimento,
} from '../shared/reembolso';

/**
 * Both prefixes end in a slash, so what is appended must not begin with one: `${R}cids` gives
 * Produto/dezeviz/saude/reembolsos/cids.
 */
const R = 'Produto/dezeviz/saude/reembolsos/';
const CMS = 'Cms/dezeviz/saude/reembolsos/';

/**
 * One patient with the contract, if the back end sends it. The list for reimbursements uses only
 * segurado, while the preview page also needs seguradoContrato to work out its documents.
 */
interface ContratoDoPaciente {
  segurado: PacienteReembolso;
  seguradoContrato?: SeguradoContrato;
}

/** Reimbursements and previews of the insurer's health line. */
@Service()
export class SaudeSeguradoraReembolsoService {
  private readonly api = inject(ApiService).emSilencio;
  private readonly bancos = inject(BancosService);

  /**
   * Without a contract number the parameter is left out altogether, not sent empty.
   */
  getTiposProcedimento(numContrato?: string): Resposta<TipoProcedimento[]> {
    return this.api.lerDoCache(`${R}tiposprocedimento`, {
      params: numContrato ? { numContrato } : undefined,
    });
  }

  /**
   * Unlike the neighbouring calls for procedure types, this one gives a single type and not a
   * list.
   */
  getTipoProcedimentoPreviaConsultaMedica(): Resposta<TipoProcedimento> {
    return this.api.lerDoCache(`${R}tiposprocedimento/previa/consultamedica`);
  }

  getTiposProcedimentoPreviaOutros(): Resposta<TipoProcedimento[]> {
    return this.api.lerDoCache(`${R}tiposprocedimento/previa/outros`);
  }

  getTiposAnexoEssenciaisReembolso(): Resposta<TipoAnexo[]> {
    return this.api.ler(`${R}anexos/essenciais`);
  }

  /**
   * This path has "reembolso" in the singular, as does the one of postArquivoAnexoReembolso, so
   * neither can be built from R.
   */
  getTiposAnexoPendenciaReembolso(): Resposta<TipoAnexo[]> {
    return this.api.ler('Produto/dezeviz/saude/reembolso/tiposAnexo');
  }

  getTiposPagamento(): Resposta<TipoPagamento[]> {
    return this.api.lerDoCache(`${R}tipospagamento`);
  }

  /**
   * Banks belong to the payments line, and are passed through here so that reimbursement pages
   * need only this service.
   */
  getBancos(): Resposta<BancoDaLista[]> {
    return this.bancos.getBancos();
  }

  getCids(): Resposta<Cid[]> {
    return this.api.lerDoCache(`${R}cids`);
  }

  getFavorecidos(carteiraPaciente: string): Resposta<{ segurado: PacienteReembolso }[]> {
    return this.api.ler(`${R}favorecidos`, { params: { carteiraPaciente } });
  }

  getEspecialidades(procedimento: Codigo): Resposta<Especialidade[]> {
    return this.api.lerDoCache(`${R}especialidades/tiposprocedimento/${segmentos(procedimento)}`);
  }

  /**
   * Spreading an undefined cbo adds nothing, so codigoCboEspecialidade is sent only with a
   * specialty. A numeric 0 would be left out too. Both codes become text, as they are query
   * parameters.
   */
  getConselhos(procedimento: Codigo, cbo?: Codigo): Resposta<Conselho[]> {
    return this.api.ler(`${R}conselhos`, {
      params: {
        codigoTipoProcedimento: String(procedimento),
        ...(cbo && { codigoCboEspecialidade: String(cbo) }),
      },
    });
  }

  getLinkTabelaReembolso(): Resposta<string> {
    return this.api.lerDoCache(`${R}links/tabelareembolso`);
  }

  getLinkOuvidora(): Resposta<string> {
    return this.api.lerDoCache(`${R}links/ouvidoria`);
  }

  getTelefoneOuvidoria(): Resposta<string> {
    return this.api.lerDoCache(`${R}telefones/atendimento`);
  }

  /**
   * Read with ler and not lerDoCache, since a remembered answer could hide that requests have been
   * blocked or released in the meantime.
   */
  getSolicitacoesBloqueadas(): Resposta<boolean> {
    return this.api.ler(`${R}solicitacoesbloqueadas`);
  }

  getConfiguracaoSaudeReembolso(): Resposta<{
    linkInstrucaoDocumentos?: string;
    linkPsicologiaOnline?: string;
  }> {
    return this.api.ler('cms/saude/reembolso/configuracao');
  }

  getSituacoesReembolso(): Resposta<SituacaoReembolso[]> {
    return this.api.ler(`${CMS}situacoes`);
  }

  getSituacoesPrevia(): Resposta<SituacaoReembolso[]> {
    return this.api.ler(`${CMS}previas/situacoes`);
  }

  /**
   * The filter travels as the body, while the family code is part of the path. Callers without a
   * family code may omit it, and it is then passed to segmentos as empty text.
   */
  getReembolsos(filtro: FiltroHistoricoReembolso, codFamilia = ''): Resposta<Solicitacao[]> {
    return this.api.consultar(R + segmentos('listar', codFamilia), filtro);
  }

  getPreviasReembolso(filtro: FiltroHistoricoReembolso, codFamilia = ''): Resposta<Solicitacao[]> {
    return this.api.consultar(R + segmentos('previas', 'listar', codFamilia), filtro);
  }

  getReembolso(numero: Codigo, codFamilia = ''): Resposta<Reembolso> {
    return this.api.ler(R + segmentos('detalhar', numero, codFamilia));
  }

  getPreviaReembolso(numero: Codigo, codFamilia = ''): Resposta<PreviaReembolso> {
    return this.api.ler(R + segmentos('previas', 'detalhar', numero, codFamilia));
  }

  /**
   * The back end may answer null instead of a list, hence the type of the cached call. The somente
   * step takes care of that and keeps the entries that have a segurado, so callers can read its
   * fields directly.
   */
  getPacientesReembolso(): Resposta<Pick<ContratoDoPaciente, 'segurado'>[]> {
    return this.api
      .lerDoCache<Pick<ContratoDoPaciente, 'segurado'>[] | null>(`${R}pacientes`)
      .pipe(map(somente(({ segurado }) => segurado)));
  }

  /**
   * With a CPF the back end is asked about that person; an empty or absent CPF sends no parameter.
   */
  getPacientesPreviaReembolso(cpfSelecionado?: string): Resposta<ContratoDoPaciente[]> {
    return this.api
      .lerDoCache<ContratoDoPaciente[] | null>(`${R}previas/pacientes`, {
        params: cpfSelecionado ? { cpfSelecionado } : undefined,
      })
      .pipe(map(somente(({ segurado }) => segurado)));
  }

  postReembolso(solicitacao: object): Resposta<SolicitacaoAceita> {
    return this.api.enviar(`${R}solicitacoes`, solicitacao);
  }

  postPreviaReembolso(previa: object): Resposta<SolicitacaoAceita> {
    return this.api.enviar(`${R}previas/solicitacoes`, previa);
  }

  /**
   * Goes through consultar like the filtered lists, despite its name: it asks for a figure and
   * submits no request.
   */
  postCalculoPreviaReembolso(consulta: object): Resposta<CalculoPreviaReembolso> {
    return this.api.consultar(`${R}previas/calculos`, consulta);
  }

  /** The back end has accepted the answer if it returns the code 0. */
  postSolucaoPendenciaReembolso(
    numero: Codigo,
    solucao: { protocoloAns: string; comentario: string },
  ): Resposta<{ codigo: Codigo }> {
    return this.api.enviar(R + segmentos(numero, 'solucaopendencia'), solucao);
  }

  /**
   * The answer has no known shape, so the caller must check for itself that the write was
   * accepted. For a pendency, call this before postSolucaoPendenciaReembolso, which closes it to
   * further documents.
   */
  postArquivoAnexoReembolso(anexos: object): Resposta<unknown> {
    return this.api.enviar('Produto/dezeviz/saude/reembolso/arquivoAnexo', anexos);
  }

  cancelarReembolso(cancelamento: object): Resposta<unknown> {
    return this.api.enviar(`${R}cancelarReembolso`, cancelamento);
  }
}
