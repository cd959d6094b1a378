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

/** The insurer's consent record; it goes back whole, with what the app doesn't know. */
export interface TermoSeguradora {
  termoAssinado?: boolean;
  [campo: string]: unknown;
}
