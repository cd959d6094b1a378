export interface EnderecoVida {
  nomeLogradouro?: string | null;
  tipoLogradouro?: string | null;
  numeroLogradouro?: string | null;
  complementoEndereco?: string | null;
  bairroEndereco?: string | null;
  estadoEndereco?: string | null;
  cidadeEndereco?: string | null;
  numeroCEP?: string | null;
  tipoEndereco?: string | null;
}

export interface ParcelaVida {
  numeroFatura: string;
  numeroParcela?: number;
  dataVencimento: string;
  statusTitulo?: string;
  situacaoParcela?: string;
  formaPagamento?: string;
  permiteAlteracaoFormaPagamento?: boolean;
  motivoNegativaAlteracao?: string[] | null;
  endereco?: EnderecoVida | null;
}

/** Comes without the envelope. */
export interface ApolicesAlteraveis {
  diasVencimentoProximoBoleto?: number;
  apolices?: {
    numeroApolice: string;
    certificado: string | number;
    proposta: string | number;
    permiteAlteracaoFormaPagamento: boolean;
    bancos?: unknown[];
    listTipoPagamentosAutorizados?: string[];
    parcelas?: ParcelaVida[];
  }[];
}

/** Whether and how the way in which a policy is paid can be changed. */
export interface AlteracaoFormaPagamento {
  apolice: string;
  certificado: string | number;
  proposta: string | number;
  permiteAlteracaoFormaPagamento: boolean;
  bancos?: unknown[];
  diasVencimentoProximoBoleto?: number;
  mensagemNegativaAlteracao: string[];
  possuiParcelasProximaVencimento: boolean;
  formasPagamentoAutorizados: { codigo: 'BOLETO' | 'CARTAO_CREDITO' | 'DEBITO'; nome: string }[];
  parcelasVencidas: ParcelaVida[];
  parcelaAtual: ParcelaVida | null;
  endereco: EnderecoVida | null;
}

/** Each method tells its protocol in a place of its own; the card's is `mensagem`. */
export interface AlteracaoProcessada {
  protocolo?: string;
  mensagem?: string;
  statusProcessamento?: { protocolo?: string };
}
