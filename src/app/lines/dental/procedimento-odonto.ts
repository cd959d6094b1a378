/** "TD": all procedures. "S": only those with cover (or a waiting period). "N": only those without. */
export type FiltroDeCobertura = 'TD' | 'S' | 'N';

export interface BuscaDeCobertura {
  carencia: FiltroDeCobertura;
  cobertura: FiltroDeCobertura;
  itensPagina: number;
  nomeBusca: string;
  /** The first page is 0. */
  pagina: number;
  numPlano: string;
  /** The holder's CPF, if the member only pays for the plan. */
  cpf?: string;
}

export interface ProcedimentoOdonto {
  nmProcedimento: string;
  codProcedimento: string;
  /** "S" or "SIM" means yes, also in `possuiCarencia`. */
  dsPossuiCobertura?: string | null;
  possuiCarencia?: string | null;
  dtFimCarencia?: string | null;
}

export interface PaginaDeCoberturas {
  content: ProcedimentoOdonto[];
  /** The first page is 0. */
  number: number;
  totalPages: number;
}
