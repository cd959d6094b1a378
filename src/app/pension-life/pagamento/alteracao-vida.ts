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

/** The life policies whose payment method can be changed. */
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

/** Whether the payment method of a policy can be changed, and the data that the change needs. */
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

/** Each payment method has its protocol number in another field. For cards it is `mensagem`. */
export interface AlteracaoProcessada {
  protocolo?: string;
  mensagem?: string;
  statusProcessamento?: { protocolo?: string };
}
