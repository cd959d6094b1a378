/**
 * Amounts that are texts were formatted by the back end. Before a face check it replaces their digits by "*".
 */
export interface ResumoProposta {
  saldoTotal?: string;
  saldoIndividual?: string;
  saldoEmpresarial?: string;
  saldoFuturoPlanejado?: string;
  /** From 0 (conservative) to 100. */
  tipoInvestidor?: string;
}

export interface PropostaResumida {
  numero: string;
  nomeProduto: string;
  nomeParticipante?: string;
  tipoProduto?: string;
  situacao?: string;
  saldoReserva?: string | null;
  percentualReserva?: number;
}

export interface Cobertura {
  nomeCobertura: string;
  situacao?: string;
  permiteAporteParticipante?: boolean;
  valorContribuicao?: string | number | null;
  valorBeneficio?: string | number | null;
  regimeTributacao?: string | null;
  fatorAtuarial?: string | null;
  prazoTemporariedade?: string | null;
  porcentagemReversao?: string | number | null;
  /** "renda" for income cover. */
  grupo?: string;
  /** "risco" for risk cover. */
  tipoProduto?: string;
  /** 0 or false if the member can still choose the tax regime. */
  irretratavel?: number | boolean;
}

export interface FundoDaProposta {
  fie: string;
  percentual?: number;
  carenciaProximaAlteracao?: string | null;
}

export interface DetalheProposta {
  permiteResgate?: boolean;
  dadosProposta: {
    numero: string;
    tipoProduto?: string;
    situacao?: string;
    dataInicio?: string;
    permiteSimularResgate?: boolean;
    futuroPlanejado?: boolean;
  };
  dadosPlano?: { nomeProduto?: string; regimeTributacao?: string; processoSusep?: string } | null;
  dadosParticipante?: Partial<Record<'nome' | 'cpf' | 'dataNascimento' | 'email', string>> | null;
  endereco?: Partial<Record<'logradouro' | 'bairro' | 'cidade' | 'estado' | 'cep', string>> | null;
  responsavelFinanceiro?: { nome?: string; cpf?: string } | null;
  coberturas?: Cobertura[] | null;
  /** One fund or a list of funds. */
  perfilInvestimento?: FundoDaProposta | FundoDaProposta[] | null;
}

export interface Extrato {
  saldoInicial: number;
  saldoFinal: number;
  movimentos: { data: string; descricao: string; valor: number }[];
  downloadLink?: string;
}

export interface FormaCobranca {
  id: string;
  descricao?: string;
  /** The range for the payment date, in days from today: later than `dataMinima`, at most `dataMaxima`. */
  dataMinima: number;
  dataMaxima: number;
  mostrarCamposConta?: boolean;
  valorMinimo?: number;
}

export interface SolicitacaoAporte {
  numeroProposta: string;
  cpf: string;
  cobertura: string;
  formaCobranca: string;
  /** "DD/MM/YYYY" */
  dataPagamento: string;
  banco?: string;
  agencia?: string | null;
  conta?: string | null;
  digitoConta?: string | null;
  valor: number;
  fundo?: string;
  valorTotal?: number;
  fundos?: { nome: string; valorAporte: number }[];
}

export interface Aporte {
  protocolo: string;
  /** The URL of the payment slip, if one was issued. */
  downloadLink?: string | null;
}

/** A fund with its yields by period. */
export interface FundoComRentabilidades {
  nome: string;
  /** `percentual` has a decimal comma. */
  rentabilidades?: {
    rentabilidade?: readonly { data: string; percentual?: string | number | null }[] | null;
  } | null;
}
