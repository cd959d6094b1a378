/** A notice that an authorisation's own page shows in some states. */
export interface AvisoDaSituacao {
  habilitarAviso?: boolean;
  avisoNome?: string | null;
  avisoModalTitulo?: string | null;
  avisoModalDescricao?: string | null;
  /** "GUIA_MEDICO" opens the provider guide. */
  avisoModalAcao?: string | null;
  avisoModalAcaoDescricao?: string | null;
}

/** A state that an authorisation can be in, as the content management describes it. */
export interface SituacaoAutorizacao extends AvisoDaSituacao {
  /** The value that `status` has in an authorisation. */
  valor: string;
  nome: string;
  descricao?: string | null;
  icone?: string | null;
  corLetra?: string | null;
  corBorda?: string | null;
  corFundo?: string | null;
  /** The member may ask for another review of the authorisation. */
  reanalise?: boolean;
  codigo?: string | number | null;
}

/** The more detailed states that some cooperatives show in place of the usual ones. */
export interface StatusExibicaoAutorizacao extends AvisoDaSituacao {
  codigo: string | number;
  /** From 1 to 5. */
  status: number;
  descricao: string;
  cor: string;
}
