/** What a cooperative or the college asks its members to consent to. */
export interface TermoConsentimento {
  idTermo?: number;
  respondido?: boolean;
  consentimentos?: Consentimento[] | null;
}

export interface Consentimento {
  idConsentimento: number;
  titulo: string;
  descricao: string;
  resposta?: boolean | null;
}

/** The member's answers, in the order in which they are signed. */
export interface RespostasTermo {
  idTermo?: number;
  respostas: { idConsentimento: number; resposta: boolean }[];
}

/** The insurer's consent record. It must be sent back whole, with the fields that the app doesn't know. */
export interface TermoSeguradora {
  id?: unknown;
  termoAssinado?: boolean;
  finalidadesTratamento?: FinalidadeTratamento[] | null;
  segmentos?: SegmentoTermo[] | null;
  [campo: string]: unknown;
}

/**
 * A purpose for which the insurer may use the member's data. Purposes that follow each other and have the same
 * title belong together.
 */
export interface FinalidadeTratamento {
  id?: string;
  titulo?: string | null;
  /** HTML. */
  texto?: string | null;
  /** The member's answer. */
  status?: boolean | null;
}

/** A section of the term's text. It may have sections of its own. */
export interface SegmentoTermo {
  titulo?: string | null;
  /** HTML. */
  texto?: string | null;
  segmentos?: SegmentoTermo[] | null;
  /** The section is open at first. */
  aberto?: boolean;
}
