/** All, only those with it, only those without. */
export type FiltroDeCobertura = 'TD' | 'S' | 'N';

export interface BuscaDeCobertura {
  carencia: FiltroDeCobertura;
  cobertura: FiltroDeCobertura;
  itensPagina: number;
  nomeBusca: string;
  /** From 0. */
  pagina: number;
  numPlano: string;
  /** The holder's, for a plan that the member only pays for. */
  cpf?: string;
}

export interface ProcedimentoOdonto {
  nmProcedimento: string;
  codProcedimento: string;
  /** "S" or "SIM" for yes, here and in the next. */
  dsPossuiCobertura?: string | null;
  possuiCarencia?: string | null;
  dtFimCarencia?: string | null;
}

export interface PaginaDeCoberturas {
  content: ProcedimentoOdonto[];
  /** From 0. */
  number: number;
  totalPages: number;
}
