/** One instalment of a contract with the insurer. */
export interface ParcelaFatura {
  fatura: string;
  vencimento: string;
  /** In reais. */
  total: number;
  /** "PAGO", "PENDENTE" or "CANCELADO", in upper or lower case. */
  status: string;
  /** The payment method in words, such as "Boleto bancário". */
  cobranca: string;
  /** The text "true" or "false". */
  permiteSegundaVia?: string;
  nossoNumero?: string;
  dataEmissao?: string;
  pagamento?: string | null;
}

/** The overdue instalments of one product line. One of the three numbers names the contract. */
export interface Inadimplencia {
  carteira?: string | number;
  apolice?: string | number;
  contrato?: string | number;
  parcelas?: unknown[] | null;
}

/** Shown to small businesses in place of their invoices. */
export interface ConfiguracaoPME {
  titulo: string;
  descricao: string;
  linkPortalPJ: string;
}

export interface SegundaVia {
  boleto?: { linhaDigitavel: string } | null;
  /** The document in Base64, or its URL. */
  pdf?: string | null;
}

export interface EnvioBoletoOdonto {
  cpf: string;
  comprador: {
    DataNascimento?: string | null;
    email?: string | null;
    genero: string;
    idExt: string;
    nome: string;
    nomeEmpresa: string;
    telefone: number;
    ultimoNome: string;
  };
  listParcelasVencidas: {
    numeroParcela: string;
    valorParcela: number;
    dataVencimento: string;
    numNfe?: string;
  }[];
}

export interface BoletosOdonto {
  listBoleto?: { boletoUrl: string; dataVencimento: string }[] | null;
}

/** A contract for which statements can be issued. */
export interface ProdutoFiltroRelatorio {
  numero: string;
  /** The number as printed on the card or policy. */
  cartao?: string;
  produto: string;
  status?: string;
}

/** How an instalment's status looks, as set in the content management system. */
export interface SituacaoFatura {
  /** The `status` of the instalments that look like this. */
  valor: string;
  corBorda?: string | null;
  nome?: string | null;
  icone?: string | null;
  corLetra?: string | null;
  corFundo?: string | null;
}

export interface StatusFaturaPlano {
  nome: string;
  icone?: string;
  corFundo?: string;
  corLetra?: string;
  pendente: boolean;
}

/** An invoice of a cooperative's plan. */
export interface FaturaPlano {
  valor: number | string | null;
  /** "YYYYMM" */
  periodo?: string | number | null;
  codigoFatura: string;
  linhaDigitavel?: string | null;
  dataVencimento: string;
  dataEmissao: string;
  /** Base64 */
  arquivoPdf?: string | null;
  linkFatura?: string | null;
  atrasado: boolean;
  statusFaturas?: StatusFaturaPlano | null;
  /** The text of the PIX code, to copy and paste. */
  qrCode?: string | null;
}

export interface StatusAdesaoFaturaDigital {
  adesaoRealizada?: boolean;
  permiteAdesao?: boolean;
}

export interface ParametrosFaturaDigital {
  /** Whether members can get a new copy of overdue invoices. */
  emiteSegundaVia?: boolean;
  /** The URL of the terms. */
  termoAdesao?: string;
  /** Whether members must open a link in an e-mail to complete the enrolment. */
  confirmacaoEmail?: boolean;
}

export interface AdesaoFaturaDigital {
  email: string;
  telefone: string;
}

export interface AdesaoFaturaDigitalRequisicao extends AdesaoFaturaDigital {
  carteira: string;
  codigoAdesao: string;
  cpf: string;
}
