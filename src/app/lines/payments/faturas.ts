/** One instalment of an insurer contract. */
export interface ParcelaFatura {
  fatura: string;
  vencimento: string;
  /** In reais. */
  total: number;
  /** "PAGO", "PENDENTE", "CANCELADO", in any case. */
  status: string;
  /** How the invoice is paid, in words: "Boleto bancário". */
  cobranca: string;
  /** The text "true" or "false". */
  permiteSegundaVia?: string;
  nossoNumero?: string;
  dataEmissao?: string;
  pagamento?: string | null;
}

/** What is overdue in one product line; the contract is named by one of the three numbers. */
export interface Inadimplencia {
  carteira?: string | number;
  apolice?: string | number;
  contrato?: string | number;
  parcelas?: unknown[] | null;
}

/** What small businesses are told in place of their invoices. */
export interface ConfiguracaoPME {
  titulo: string;
  descricao: string;
  linkPortalPJ: string;
}

export interface SegundaVia {
  boleto?: { linhaDigitavel: string } | null;
  /** Base64, or the document's address. */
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

/** A contract that reports can be issued for. */
export interface ProdutoFiltroRelatorio {
  numero: string;
  /** The number as people read it. */
  cartao?: string;
  produto: string;
  status?: string;
}

/** How the content management shows a state that an instalment can be in. */
export interface SituacaoFatura {
  /** What an instalment's `status` holds. */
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
  /** The PIX text to copy and paste. */
  qrCode?: string | null;
}

export interface StatusAdesaoFaturaDigital {
  adesaoRealizada?: boolean;
  permiteAdesao?: boolean;
}

export interface ParametrosFaturaDigital {
  /** Overdue invoices may be issued again. */
  emiteSegundaVia?: boolean;
  /** The address of the terms. */
  termoAdesao?: string;
  /** An enrolment holds once its link is followed. */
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
