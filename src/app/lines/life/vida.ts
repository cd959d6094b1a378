/**
 * Shapes of the life line's policy details and claim receipts, and of the filter that its paged
 * searches send.
 */
export interface DetalheApoliceVida {
  apolice: Record<'numero' | 'certificado' | 'proposta', string> &
    Partial<Record<'nomeProdutos' | 'status' | 'inicioVigencia' | 'fimVigencia', string>>;
  endereco?: Partial<
    Record<
      | 'cep'
      | 'tipoLogradouro'
      | 'logradouro'
      | 'numero'
      | 'complemento'
      | 'bairro'
      | 'estado'
      | 'cidade',
      string
    >
  > | null;
  coberturas?: { descricao: string; capitalSegurado: number }[] | null;
}

export interface FiltroPaginado {
  search: string;
  /** The first page is 1. */
  page: number;
  pageSize: number;
  orderDirection: 'ASC' | 'DESC';
  orderBy: string;
}

/**
 * The numbers may arrive as a number or as text, so convert them before a strict comparison.
 */
export interface ReciboSinistro {
  nrSinistro: number | string;
  cdApolice: number | string;
  nmFavorecido: string;
  nrCnpjCpfFavorecido: number | string;
  dtOcorrencia: string;
}
