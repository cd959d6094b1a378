/** An exam of the catalogue. */
export interface ExameCoparticipacao {
  code: string;
  name: string;
}

/**
 * An establishment with an amount for each exam, in the order of the exams. An amount below zero is unknown.
 */
export interface ValoresDoPrestador {
  codPrestador: string;
  nomePrestador: string;
  valores?: (number | string | null)[] | null;
}

export interface PlanosComCopart {
  results?: {
    beneficiario?: {
      numeroDoBeneficiario: string;
      plano?: {
        codTSContrato: string;
        nomePlano: string;
        codPlano: string;
        numeroContrato: string;
        codigoRede: string;
        nomeRede: string;
      }[];
    }[];
  }[];
}

/** One of the member's cards. The fields from `codTSContrato` on are only set for cards with co-payment. */
export interface PlanoCopart {
  numeroCarteirinha: string;
  /** The card number as the card shows it. */
  cartao?: string;
  planoNome: string;
  status?: string;
  temCopart: boolean;
  codTSContrato?: string;
  planoCodigo?: string;
  numContrato?: string;
  planoRede?: string;
  nomeRede?: string;
}

export interface ProcedimentoCopart {
  itemMedico: number | string;
  nomeItem: string;
  nomeSinonimo?: string | null;
}

/** Amounts are decimal texts, with a comma or a point. */
export interface PrestadorCopart {
  nomePrestador: string;
  codPrestador: string;
  codPrestadorTS: string;
  /** In km. */
  distancia: number | string;
  latitude: number | string;
  longitude: number | string;
  valorTotalEmProcedimentos: string;
  qtdProcRetornados: number;
  qtdProcRequisitados: number;
  /** "S" for the cheapest, and for the nearest. */
  indMenorValor?: string;
  indMaisProximo?: string;
  coparticipacao?: { codProcedimento: number | string; valParticipacao?: string | null }[] | null;
  txtEndereco?: string;
  txtComplemento?: string;
  nomeBairro?: string;
  nomeMunicipio?: string;
  sglUF?: string;
}

export interface PedidoDeSimulacao {
  codTSContrato: string;
  latitude: number;
  longitude: number;
  /** The procedures' codes, joined by ",". */
  procedimentos: string;
  codigoRede: string;
  codigoPlano: string;
}

/** Header and body are HTML. */
export interface TermoCopart {
  templateContentHeader: string;
  clauses: { templateContent: string; accepted: boolean }[];
}

export const OrdenacaoPrestadorCopart = { MENOR_VALOR: 1, DISTANCIA: 2, MAIOR_VALOR: 3 } as const;

export interface ParametrosBuscaCopart {
  ordenacao?: number;
  /** In km; 0 is no limit. */
  distanciaMaxima?: number;
  /** The codes of the providers to show; empty for all. */
  prestadores?: string[];
}
