/** What the detail of an authorisation warns of, for some states. */
export interface AvisoDaSituacao {
  habilitarAviso?: boolean;
  avisoNome?: string | null;
  avisoModalTitulo?: string | null;
  avisoModalDescricao?: string | null;
  /** "GUIA_MEDICO" leads to the provider guide. */
  avisoModalAcao?: string | null;
  avisoModalAcaoDescricao?: string | null;
}

/** A state that an authorisation can be in, as the content management describes it. */
export interface SituacaoAutorizacao extends AvisoDaSituacao {
  /** What an authorisation's `status` holds. */
  valor: string;
  nome: string;
  descricao?: string | null;
  icone?: string | null;
  corLetra?: string | null;
  corBorda?: string | null;
  corFundo?: string | null;
  /** The member may ask for it to be looked at again. */
  reanalise?: boolean;
  codigo?: string | number | null;
}

/** The finer states that some cooperatives show instead. */
export interface StatusExibicaoAutorizacao extends AvisoDaSituacao {
  codigo: string | number;
  /** From 1 to 5. */
  status: number;
  descricao: string;
  cor: string;
}
