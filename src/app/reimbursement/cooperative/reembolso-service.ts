/*
 * Turns the cooperative's reimbursement questions and orders into calls of ApiService and gives
 * their answers a type. Reads go through `ler`, or through `lerDoCache` for reference data that
 * doesn't depend on a member; `consultar` asks something with an object of values, and `enviar`
 * files or cancels a request. Most methods only pick the path and pass on their arguments. A few
 * reshape something on the way: the document check turns a category into flags, the payment types
 * get a name, and the ombudsman's data is split into single values.
 */
import { Service, inject } from '@angular/core';
import { map } from 'rxjs';

import { caminhosReembolso } from '#core/config/caminhos';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { dadosDe, dadosSeHouver } from '#core/http/dados-da-resposta';
import type { Codigo } from '#core/text/mesmo-codigo';
import { textoDe } from '#core/text/texto';
import type { BancoDaLista } from '../../lines/payments/bancos-service';
import type { ServicoDeSaude } from '../shared/historico/linha-de-saude';
import type {
  CalculoPreviaReembolso,
  Conselho,
  EnderecoPrestador,
  Especialidade,
  FiltroHistoricoReembolso,
  PreviaReembolso,
  Reembolso,
  SituacaoReembolso,
  Solicitacao,
  SolicitacaoAceita,
  TipoPagamento,
  TipoProcedimento,
} from '../shared/reembolso';
import { TipoDocumentoAnexo } from './tipo-documento-anexo';

const caminho = caminhosReembolso;

/**
 * These keys are sent unchanged as the `chave` parameter, so a key that is respelled here asks the
 * back end for a different text.
 */
export type ChaveDaMensagem =
  | 'reembolsoPrestador'
  | 'reembolsoDadosBancario'
  | 'reembolsoContaCorrente'
  | 'reeembolsoEquipeMedica'
  | 'reembolsoTermoConsulta'
  | 'reembolsoInicio'
  | 'previaInicio'
  | 'previaInformativoProcedimento'
  | 'reembolsoCalculo';

/** Title and text are HTML. */
export interface Mensagem {
  titulo?: string;
  mensagem?: string;
}

export interface AvisoDoProcedimento {
  /** "1" is about the date, "2" about the amount. */
  idMensagem: string;
  mensagem: string;
}

/**
 * A team member keeps just the `codigo`; the `descricao` is looked up again in this list whenever
 * the team is shown.
 */
export interface FuncaoNaEquipe {
  codigo: Codigo;
  descricao: string;
}

export interface CalculoDaTabela {
  calculoReembolso: number;
  calculoCoparticipacao: number;
  /** HTML. */
  mensagem?: string;
}

/** The names that the back end has for kinds of documents when it checks them. */
export const CATEGORIAS_CONFERIDAS: Record<number, string | undefined> = {
  [TipoDocumentoAnexo.ReciboNotaFiscal]: 'Recibo/Nota Fiscal',
  [TipoDocumentoAnexo.PedidoRelatorioMedico]: 'Pedido/Relatorio Medico',
  [TipoDocumentoAnexo.FDAProtocolo]: 'FDA/Protocolo',
};

/** Reimbursements and previews of a cooperative's health plan. */
@Service()
export class ReembolsoService implements ServicoDeSaude {
  /**
   * Read once, when the service is created, so all calls below share the same `emSilencio` object.
   */
  private readonly api = inject(ApiService).emSilencio;

  buscarMensagens(chave: ChaveDaMensagem, numero: 1 | 2 = 1): Resposta<Mensagem> {
    return this.api.ler(caminho.mensagens, { params: { chave, numero: String(numero) } });
  }

  validarProcedimento(corpo: { data: string; valor: string }): Resposta<AvisoDoProcedimento[]> {
    return this.api.consultar(caminho.validarProcedimento, corpo);
  }

  /** Returns what is wrong with the documents of that kind. */
  postValidacaoAnexo(
    categoria: string,
    indTipoReembolso: string,
    codProcedimento: Codigo,
  ): Resposta<(string | { mensagem?: string })[] | null> {
    // Compares by name, so `categoria` must be spelled as in CATEGORIAS_CONFERIDAS. "Recibo/Nota
    // Fiscal" makes `notaFiscal`, `numNotaFiscal` and `recibo` true and the other three flags
    // false; a text that isn't in the table leaves all six false.
    const e = (tipo: TipoDocumentoAnexo) => categoria === CATEGORIAS_CONFERIDAS[tipo];
    const recibo = e(TipoDocumentoAnexo.ReciboNotaFiscal);
    const fda = e(TipoDocumentoAnexo.FDAProtocolo);
    return this.api.consultar('Produto/vestra/saude/reembolsos/status-anexo', {
      indTipoReembolso,
      codProcedimento,
      notaFiscal: recibo,
      numNotaFiscal: recibo,
      recibo,
      pedidoMedicoRelatorio: e(TipoDocumentoAnexo.PedidoRelatorioMedico),
      protocoloFDA: fda,
      numProtocoloFDA: fda,
    });
  }

  buscarMembrosEquipe(): Resposta<FuncaoNaEquipe[]> {
    return this.api.lerDoCache(caminho.membrosEquipe);
  }

  /** An empty list if the provider is not on record. */
  buscarDadosPorCpfCnpj(
    documento: string,
  ): Resposta<{ nomePrestador: string; siglaConselho: string; numeroConselho: string }[]> {
    return this.api.ler(`${caminho.prestador}/${segmentos(documento)}`);
  }

  getTiposProcedimento(): Resposta<TipoProcedimento[]> {
    return this.api.ler(caminho.tiposProcedimento);
  }

  getTiposProcedimentoPreviaOutros(): Resposta<TipoProcedimento[]> {
    return this.api.ler(caminho.tiposPrevia);
  }

  /**
   * Answers with a single type, not a list as the two methods above do, so a caller that needs a
   * list must wrap it.
   */
  getTipoProcedimentoPreviaConsultaMedica(): Resposta<TipoProcedimento> {
    return this.api.ler(caminho.tipoPreviaConsulta);
  }

  getEspecialidades(procedimento: Codigo): Resposta<Especialidade[]> {
    return this.api.lerDoCache(`${caminho.especialidades}/${segmentos(procedimento)}`);
  }

  getConselhos(procedimento: Codigo, cbo?: Codigo): Resposta<Conselho[]> {
    // Without a `cbo` the spread adds nothing, so the key is left out altogether. Passing
    // `String(cbo)` unconditionally would send the text "undefined".
    return this.api.ler(caminho.conselhos, {
      params: {
        codigoTipoProcedimento: String(procedimento),
        ...(cbo && { codigoCboEspecialidade: String(cbo) }),
      },
    });
  }

  getEnderecoPorCep(cep: string): Resposta<EnderecoPrestador> {
    return this.api.ler(`${caminho.endereco}/${segmentos(cep)}`);
  }

  getTiposPagamento(): Resposta<TipoPagamento[]> {
    // A type without a `nome` gets the text of its `descricao`, so callers can rely on one field
    // for display. The spreads create new objects, which leaves the answer from the cache
    // unchanged. If there is no list, `data` stays null and doesn't become an empty list.
    return this.api.lerDoCache<TipoPagamento[] | null>(caminho.tiposPagamento).pipe(
      map((resposta) => ({
        ...resposta,
        data:
          resposta.data?.map((tipo) => ({ ...tipo, nome: tipo.nome || textoDe(tipo.descricao) })) ??
          null,
      })),
    );
  }

  getBancos(): Resposta<BancoDaLista[]> {
    return this.api.lerDoCache(caminho.bancos);
  }

  getSituacoesReembolso(): Resposta<SituacaoReembolso[]> {
    return this.api.lerDoCache(caminho.situacoesReembolso);
  }

  getSituacoesPrevia(): Resposta<SituacaoReembolso[]> {
    return this.api.lerDoCache(caminho.situacoesPrevia);
  }

  getReembolsos(filtro: FiltroHistoricoReembolso): Resposta<Solicitacao[]> {
    return this.api.consultar(caminho.listarReembolsos, filtro);
  }

  getPreviasReembolso(filtro: FiltroHistoricoReembolso): Resposta<Solicitacao[]> {
    return this.api.consultar(caminho.listarPrevias, filtro);
  }

  getReembolso(numero: Codigo): Resposta<Reembolso> {
    return this.api.ler(`${caminho.reembolsos}/${segmentos(numero)}`);
  }

  getPreviaReembolso(numero: Codigo): Resposta<PreviaReembolso> {
    return this.api.ler(`${caminho.previas}/${segmentos(numero)}`);
  }

  /**
   * The parameter is a bare `object`, so the compiler checks none of its keys: the caller alone is
   * responsible for their names. The same goes for the preview, the calculations and the
   * cancellation below.
   */
  postReembolso(solicitacao: object): Resposta<SolicitacaoAceita> {
    return this.api.enviar(caminho.reembolsos, solicitacao);
  }

  postPreviaReembolso(previa: object): Resposta<SolicitacaoAceita> {
    return this.api.enviar(caminho.previas, previa);
  }

  postCalculoPreviaReembolso(consulta: object): Resposta<CalculoPreviaReembolso> {
    return this.api.consultar(caminho.calcularPrevia, consulta);
  }

  cancelarReembolso(cancelamento: object): Resposta<unknown> {
    return this.api.enviar(caminho.cancelarReembolso, cancelamento);
  }

  getTelefoneOuvidoria(): Resposta<string> {
    return this.ouvidoria('telefone');
  }

  getLinkOuvidora(): Resposta<string> {
    return this.ouvidoria('link');
  }

  obterCarteirinhaPeloCpf(cpf: string): Resposta<string> {
    return this.api.consultar(caminho.carteirinha, { cpf });
  }

  buscaIdAgrupador(carteirinha: string): Resposta<{ idAgrupadorBiometria: string }> {
    return this.api.ler(caminho.agrupadorBiometria, { params: { carteirinha } });
  }

  buscaPossuiReembolso(
    cpf: string,
    numeroCarteira: string,
  ): Resposta<{ reembolso: boolean; mensagem?: string }> {
    return this.api.consultar(caminho.possuiReembolso, { cpf, numeroCarteira });
  }

  getProcedimentosTabelaReembolso(
    termo: string,
  ): Resposta<{ itemMedico: string; nomeItem: string }[]> {
    return this.api.ler(caminho.tabelaProcedimentos, { params: { termo } });
  }

  getTiposAtendimentoTabelaReembolso(): Resposta<{ codigo: Codigo; descricao: string }[]> {
    return this.api.lerDoCache(caminho.tabelaAtendimentos);
  }

  /**
   * Waits for the list and returns the code of the first entry whose description is exactly the
   * same. With an entry { codigo: 7, descricao: "Exame" }, "Exame" gives 7 and "exame" gives
   * undefined. A missing list or an empty entry in it also leads to undefined, not to an error, so
   * the caller has to handle that case.
   */
  async getCodigoTipoAtendimentoTabelaReembolso(descricao: string): Promise<Codigo | undefined> {
    const tipos = await dadosDe(this.getTiposAtendimentoTabelaReembolso());
    return tipos?.find((tipo) => tipo?.descricao === descricao)?.codigo;
  }

  postCalculoTabelaReembolso(corpo: object): Resposta<CalculoDaTabela> {
    return this.api.consultar(caminho.tabelaCalculo, corpo);
  }

  /**
   * Phone and link lie in one object under one cached path. This picks the wanted key and wraps it
   * in `data` again, so that both public methods return an ordinary Resposta of a text.
   */
  private ouvidoria(dado: 'telefone' | 'link'): Resposta<string> {
    return dadosSeHouver(this.api.lerDoCache<Record<typeof dado, string>>(caminho.ouvidoria)).pipe(
      map((ouvidoria) => ({ data: ouvidoria[dado] })),
    );
  }
}
