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

/** The insurer's consent record; it goes back whole, with what the app doesn't know. */
export interface TermoSeguradora {
  id?: unknown;
  termoAssinado?: boolean;
  finalidadesTratamento?: FinalidadeTratamento[] | null;
  segmentos?: SegmentoTermo[] | null;
  [campo: string]: unknown;
}

/** What the insurer may use the member's data for. Those with the same title that follow each other belong together. */
export interface FinalidadeTratamento {
  id?: string;
  titulo?: string | null;
  /** HTML. */
  texto?: string | null;
  /** The member's answer. */
  status?: boolean | null;
}

/** A piece of the term's text, with pieces of its own or without. */
export interface SegmentoTermo {
  titulo?: string | null;
  /** HTML. */
  texto?: string | null;
  segmentos?: SegmentoTermo[] | null;
  /** Shown open. */
  aberto?: boolean;
}
