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
  /** The code of the product line, "1" to "6". */
  ramo: string;
  dataInicial: string;
  dataFinal: string;
  numero: string;
  /** "0" pending, "1" paid, "2" cancelled. Without it all payments are returned. */
  situacao?: string | null;
  certificado?: string | null;
  proposta?: string | null;
  carteira?: string;
}

export interface Pagamentos {
  /** "Sucesso", or the reason why there are no payments. */
  descricao?: string;
  /** A list, or a record with `parcelas` if the request names a card. */
  resultado?: ParcelaFatura[] | { parcelas?: ParcelaFatura[] | null } | null;
}

interface FiltroRelatorio {
  produtos?: ProdutoFiltroRelatorio[] | null;
}

/** Invoices and payments. No general loading sign and error window: the pages show both themselves. */
@Service()
export class GestaoFinanceiraService {
  private readonly api = inject(ApiService).emSilencio;

  /** The contract that the member last chose, to see its invoices or to change its payment method. */
  readonly contratoSelecionado = new BehaviorSubject<ContratoDezeviz | null>(null);

  constructor() {
    aoEncerrarSessao(() => this.contratoSelecionado.next(null));
  }

  /** `data` is empty if nothing is overdue. The property line is called "patrimoniais" here. */
  obterInadimplencia(cpf: string, linha: string): Resposta<Inadimplencia> {
    return this.api.consultar(caminho.inadimplencia, { cpf, linha });
  }

  ObterHistoricoPagamento(busca: BuscaDePagamentos): Resposta<Pagamentos> {
    return this.api.consultar(caminho.pagamentos, busca);
  }

  /** All payments of a contract. `cpfTitular` is the holder's CPF if the member pays for somebody else. */
  ObterHistoricoPagamentoV2(
    produto: string,
    contrato: string | Pick<ProdutoContratado, 'certificado' | 'proposta' | 'numero'>,
    cpfTitular = '',
  ): Resposta<Pagamentos> {
    return this.api.consultar(caminho.pagamentosContrato, { produto, contrato, cpfTitular });
  }

  /** Pages of ten. `situacao` is 1 for pending invoices and 0 for paid ones. */
  GetHistoricoPagamentoVestraSituacao(situacao: 0 | 1, pagina: number): Resposta<FaturaPlano[]> {
    return this.api.ler(caminho.faturasSingular, { params: { situacao, pagina } });
  }

  obterSegundaVia(linha: LinhaComCartao, fatura: string): Resposta<SegundaVia> {
    return this.api
      .ler<SegundaVia>(daFatura(caminho.segundaVia, linha, fatura))
      .pipe(aceitarComAviso(({ pdf }) => pdf));
  }

  /** For product lines without a card. */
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

  /** `data` is the URL of the document. */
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

  /** The member's contracts of a product line, "1" to "6". With `todos` also those that have ended. */
  ObterFiltroRelatorio(ramo: string, todos?: 'true'): Resposta<FiltroRelatorio> {
    return this.api
      .ler<FiltroRelatorio | null>(caminho.filtroRelatorio, {
        params: { ramo, ...(todos && { todos }) },
      })
      .pipe(
        map((resposta) => {
          // Pass on a refusal as it is: an empty list would say that there are no contracts.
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
