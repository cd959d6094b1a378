import { Service, inject } from '@angular/core';
import { BehaviorSubject, map } from 'rxjs';

import { caminhos, caminhosFinanceiro as caminho } from '#core/config/caminhos';
import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { seTiver } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import type { ProdutoContratado } from '#core/settings/configuracao';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { type ContratoDezeviz, numeroDoContrato } from './contrato-dezeviz';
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
  /** "Sucesso", or why there are no payments. */
  descricao?: string;
  /** The list itself, unless a card was named. */
  resultado?: ParcelaFatura[] | { parcelas?: ParcelaFatura[] | null } | null;
}

interface FiltroRelatorio {
  produtos?: ProdutoFiltroRelatorio[] | null;
}

/** Invoices and payments. Its callers show the wait and the failure themselves. */
@Service()
export class GestaoFinanceiraService {
  private readonly api = inject(ApiService).emSilencio;

  /** The contract last chosen for its invoices, or for a change of its payment method. */
  readonly contratoSelecionado = new BehaviorSubject<ContratoDezeviz | null>(null);

  constructor() {
    aoEncerrarSessao(() => this.contratoSelecionado.next(null));
  }

  /** Nothing in `data` when nothing is overdue. The property line is "patrimoniais" here. */
  obterInadimplencia(cpf: string, linha: string): Resposta<Inadimplencia> {
    return this.api.consultar(caminho.inadimplencia, { cpf, linha });
  }

  ObterHistoricoPagamento(busca: BuscaDePagamentos): Resposta<Pagamentos> {
    return this.api.consultar(caminho.pagamentos, busca);
  }

  /** All payments of a contract. `cpfTitular` names the holder where the member pays for somebody else. */
  ObterHistoricoPagamentoV2(
    produto: string,
    contrato: string | Pick<ProdutoContratado, 'certificado' | 'proposta' | 'numero'>,
    cpfTitular = '',
  ): Resposta<Pagamentos> {
    return this.api.consultar(caminho.pagamentosContrato, { produto, contrato, cpfTitular });
  }

  /** Pages of ten; `situacao` is 1 for the pending invoices and 0 for the paid ones. */
  GetHistoricoPagamentoVestraSituacao(situacao: 0 | 1, pagina: number): Resposta<FaturaPlano[]> {
    return this.api.ler(caminho.faturasSingular, { params: { situacao, pagina } });
  }

  obterSegundaVia(linha: LinhaComCartao, fatura: string): Resposta<SegundaVia> {
    return this.api
      .ler<SegundaVia>(daFatura(caminho.segundaVia, linha, fatura))
      .pipe(aceitarComAviso(({ pdf }) => pdf));
  }

  /** For the lines without a card. */
  GetSegundaViaBoleto(
    produto: string,
    parcela: ParcelaFatura,
    contrato: { proposta?: string; apolice: string },
  ): Resposta<{ downloadLink: string }> {
    return this.api
      .consultar<{ downloadLink: string }>(caminho.segundaViaBoleto, {
        produto,
        parcela,
        contrato,
      })
      .pipe(aceitarComAviso(({ downloadLink }) => downloadLink));
  }

  /** `data` is the document's address. */
  emitirSegundaVia(linha: LinhaComCartao, fatura: string): Resposta<string> {
    return this.api
      .ler<string>(daFatura(caminho.segundaViaPdf, linha, fatura))
      .pipe(aceitarComAviso());
  }

  getFaturaLinhaDigitavel(
    linha: LinhaComCartao,
    fatura: string,
  ): Resposta<{ linhaDigitavel: string }> {
    return this.api
      .ler<{ linhaDigitavel: string }>(daFatura(caminho.linhaDigitavel, linha, fatura))
      .pipe(aceitarComAviso(({ linhaDigitavel }) => linhaDigitavel));
  }

  postAtualizarPagamentoParaBoletoOdonto(pedido: EnvioBoletoOdonto): Resposta<BoletosOdonto> {
    return this.api
      .enviar<BoletosOdonto>(caminho.boletoOdonto, pedido)
      .pipe(aceitarComAviso(({ listBoleto }) => listBoleto?.length));
  }

  getConfiguracaoPME(): Resposta<ConfiguracaoPME> {
    return this.api.ler(caminho.configuracaoPme);
  }

  statusAdesaoFaturaDigital(): Resposta<StatusAdesaoFaturaDigital> {
    return this.api.ler(caminho.faturaDigitalStatus);
  }

  GetConfiguracaoFaturaDigital(): Resposta<ParametrosFaturaDigital> {
    return this.api.ler(caminho.faturaDigitalConfiguracao);
  }

  GetAdesaoFaturaDigital(): Resposta<AdesaoFaturaDigital> {
    return this.api
      .ler<AdesaoFaturaDigital | null>(caminho.faturaDigital)
      .pipe(map(seTiver('email')));
  }

  PostAdesaoFaturaDigital(adesao: AdesaoFaturaDigitalRequisicao): Resposta<AdesaoFaturaDigital> {
    return this.api
      .enviar<AdesaoFaturaDigital>(caminho.faturaDigital, adesao)
      .pipe(aceitarComAviso(({ email }) => email));
  }

  PostAlterarAdesaoFaturaDigital(
    adesao: AdesaoFaturaDigitalRequisicao,
  ): Resposta<AdesaoFaturaDigital> {
    return this.api
      .mudar<AdesaoFaturaDigital>(caminho.faturaDigital, adesao)
      .pipe(aceitarComAviso(({ email }) => email));
  }

  PostCancelamentoFaturaDigital(): Resposta<boolean> {
    return this.api.apagar<boolean>(caminho.faturaDigital).pipe(aceitarComAviso());
  }

  /** The member's contracts of a line, "1" to "6"; with `todos` also those that have ended. */
  ObterFiltroRelatorio(ramo: string, todos?: 'true'): Resposta<FiltroRelatorio> {
    return this.api
      .ler<FiltroRelatorio | null>(caminho.filtroRelatorio, {
        params: { ramo, ...(todos && { todos }) },
      })
      .pipe(
        map((resposta) => {
          // A refusal is not "none".
          if (resposta.hasNotifications && !resposta.data) return resposta;
          const produtos = (resposta.data?.produtos ?? []).map((produto) => ({
            ...produto,
            cartao: numeroDoContrato(ramo, produto.numero),
          }));
          return { ...resposta, data: { produtos } };
        }),
      );
  }

  GetRamosElementaresUsuario(): Resposta<{
    resultado?: { listaRamos?: { ramo?: { codigo: string; nome: string }[] } };
  }> {
    return this.api.ler(caminhos.ramosUsuario);
  }
}

function daFatura(recurso: string, linha: LinhaComCartao, fatura: string): string {
  return `${recurso}/${linha}/${segmentos(fatura)}`;
}
