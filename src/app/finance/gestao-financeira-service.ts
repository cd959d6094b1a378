import { Service, inject } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

import type { ProdutoContratado } from '../core/config/configuracao';
import { ApiService, type Resposta } from '../core/http/api-service';
import { semAvisos } from '../core/http/cabecalhos';
import { caminhos, caminhosFinanceiro as caminho } from '../core/http/caminhos';
import { aoEncerrarSessao } from '../core/session/fim-de-sessao';
import type { ContratoDezeviz } from '../ui/display/cards/custom-select-contratos-dezeviz/contrato-dezeviz';
import type {
  AdesaoFaturaDigital,
  AdesaoFaturaDigitalRequisicao,
  BoletosOdonto,
  ConfiguracaoPME,
  EnvioBoletoOdonto,
  FaturaPlano,
  Inadimplencia,
  ParametrosFaturaDigital,
  ParcelaFatura,
  ProdutoFiltroRelatorio,
  SegundaVia,
  StatusAdesaoFaturaDigital,
} from './faturas';
type LinhaComCartao = 'saude' | 'odonto';

export interface BuscaDePagamentos {
  /** "1" to "6". */
  ramo: string;
  dataInicial: string;
  dataFinal: string;
  numero: string;
  /** "0" pending, "1" paid, "2" cancelled; all without one. */
  situacao?: string | null;
  certificado?: string | null;
  proposta?: string | null;
  carteira?: string;
}

export interface Pagamentos {
  /** "Sucesso", or why there are none. */
  descricao?: string;
  /** The list itself, unless a card was named. */
  resultado?: ParcelaFatura[] | { parcelas?: ParcelaFatura[] | null } | null;
}

/** Invoices and payments. Its callers show the wait and the failure themselves. */
@Service()
export class GestaoFinanceiraService {
  private readonly api = inject(ApiService);

  /** The contract last chosen for its invoices, or for a change of its payment method. */
  readonly contratoSelecionado = new BehaviorSubject<ContratoDezeviz | null>(null);

  constructor() {
    aoEncerrarSessao(() => this.contratoSelecionado.next(null));
  }

  /** Nothing in `data` when nothing is overdue. The property line is "patrimoniais" here. */
  obterInadimplencia(cpf: string, linha: string): Resposta<Inadimplencia> {
    return this.enviar('POST', caminho.inadimplencia, { cpf, linha });
  }

  ObterHistoricoPagamento(busca: BuscaDePagamentos): Resposta<Pagamentos> {
    return this.enviar('POST', caminho.pagamentos, busca);
  }

  /** All of a contract; `cpfTitular` where the member pays for somebody else's. */
  ObterHistoricoPagamentoV2(
    produto: string,
    contrato: string | Pick<ProdutoContratado, 'certificado' | 'proposta' | 'numero'>,
    cpfTitular = '',
  ): Resposta<Pagamentos> {
    return this.enviar('POST', caminho.pagamentosContrato, { produto, contrato, cpfTitular });
  }

  /** Pages of ten; `situacao` is 1 for the pending invoices and 0 for the paid ones. */
  GetHistoricoPagamentoVestraSituacao(situacao: 0 | 1, pagina: number): Resposta<FaturaPlano[]> {
    return this.ler(caminho.faturasSingular, { situacao, pagina });
  }

  obterSegundaVia(linha: LinhaComCartao, fatura: string): Resposta<SegundaVia> {
    return this.ler(daFatura(caminho.segundaVia, linha, fatura));
  }

  /** For the lines without a card. */
  GetSegundaViaBoleto(
    produto: string,
    parcela: ParcelaFatura,
    contrato: { proposta?: string; apolice: string },
  ): Resposta<{ downloadLink: string }> {
    return this.enviar('POST', caminho.segundaViaBoleto, { produto, parcela, contrato });
  }

  /** `data` is the document's address. */
  emitirSegundaVia(linha: LinhaComCartao, fatura: string): Resposta<string> {
    return this.ler(daFatura(caminho.segundaViaPdf, linha, fatura));
  }

  getFaturaLinhaDigitavel(
    linha: LinhaComCartao,
    fatura: string,
  ): Resposta<{ linhaDigitavel: string }> {
    return this.ler(daFatura(caminho.linhaDigitavel, linha, fatura));
  }

  postAtualizarPagamentoParaBoletoOdonto(pedido: EnvioBoletoOdonto): Resposta<BoletosOdonto> {
    return this.enviar('POST', caminho.boletoOdonto, pedido);
  }

  getConfiguracaoPME(): Resposta<ConfiguracaoPME> {
    return this.ler(caminho.configuracaoPme);
  }

  statusAdesaoFaturaDigital(): Resposta<StatusAdesaoFaturaDigital> {
    return this.ler(caminho.faturaDigitalStatus);
  }

  GetConfiguracaoFaturaDigital(): Resposta<ParametrosFaturaDigital> {
    return this.ler(caminho.faturaDigitalConfiguracao);
  }

  GetAdesaoFaturaDigital(): Resposta<AdesaoFaturaDigital> {
    return this.ler(caminho.faturaDigital);
  }

  PostAdesaoFaturaDigital(adesao: AdesaoFaturaDigitalRequisicao): Resposta<AdesaoFaturaDigital> {
    return this.enviar('POST', caminho.faturaDigital, adesao);
  }

  PostAlterarAdesaoFaturaDigital(
    adesao: AdesaoFaturaDigitalRequisicao,
  ): Resposta<AdesaoFaturaDigital> {
    return this.enviar('PUT', caminho.faturaDigital, adesao);
  }

  PostCancelamentoFaturaDigital(): Resposta<boolean> {
    return this.enviar('DELETE', caminho.faturaDigital);
  }

  /** The member's contracts of a line, "1" to "6"; with `todos` also those that have ended. */
  ObterFiltroRelatorio(
    ramo: string,
    todos?: 'true',
  ): Resposta<{ produtos?: ProdutoFiltroRelatorio[] | null }> {
    return this.ler(caminho.filtroRelatorio, { ramo, ...(todos && { todos }) });
  }

  GetRamosElementaresUsuario(): Resposta<{
    resultado?: { listaRamos?: { ramo?: { codigo: string; nome: string }[] } };
  }> {
    return this.ler(caminhos.ramosUsuario);
  }

  private ler<T>(recurso: string, params?: Record<string, string | number>): Observable<T> {
    return this.api.semEnvelope.ler(recurso, { params, headers: semAvisos() });
  }

  private enviar<T>(
    metodo: 'POST' | 'PUT' | 'DELETE',
    recurso: string,
    body?: object,
  ): Observable<T> {
    return this.api.semEnvelope.pedir(metodo, recurso, { body, headers: semAvisos() });
  }
}

function daFatura(recurso: string, linha: LinhaComCartao, fatura: string): string {
  return `${recurso}/${linha}/${encodeURIComponent(fatura)}`;
}
