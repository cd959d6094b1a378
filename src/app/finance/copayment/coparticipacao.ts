/** Amounts come as numbers, or as texts that may begin with "R$". */
type Valor = number | string;

export interface ExtratoCoparticipacaoMes {
  ano: number;
  /** "01" to "12" */
  mes: string;
  valorTotal: Valor;
}

export interface ExtratoCoparticipacaoBeneficiario {
  numeroCarteira: string;
  nome: string;
  /** "S" for the holder. */
  titular: string;
  valorTotal: Valor;
}

export interface GuiaCoparticipacao {
  codigoGuia: string;
  data: string;
  codigoPrestador: string;
  nomePrestador: string;
  valor: Valor;
  cpf: string;
}

export interface ServicoCoparticipacao {
  descricao: string;
  quantidade: number;
  valor: Valor;
}

export interface RelatorioCoparticipacaoPdf {
  /** Base64 */
  arquivo?: string | null;
  linkUrl?: string | null;
}

/** One month of one person's co-payment. */
export interface MesDoBeneficiario {
  numeroCarteira: string;
  nomeBeneficiario: string;
  ano: number;
  mes: string;
}

export interface IsencaoCoparticipacao {
  /** Also the protocol that the member sees. */
  id: number;
  codigoSituacao?: number | null;
  situacao?: string;
  nomePrestador: string;
  diaAtendimento: number;
  mesAtendimento: number;
  anoAtendimento: number;
  parecer?: string | null;
}

export interface MesDeIsencoes {
  mesAtendimento: number;
  anoAtendimento: number;
  quantidade: number;
  solicitacoes?: IsencaoCoparticipacao[] | null;
}

export interface SolicitacaoIsencaoCoparticipacao {
  /** ISO 8601, with the phone's offset. */
  dataAtendimento: string;
  nomePrestador: string;
  numeroCarteira: string;
  codigoPrestador: string;
  anexos: { nome: string; url?: string }[];
}
