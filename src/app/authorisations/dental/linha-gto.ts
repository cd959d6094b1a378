/** One procedure of a dental treatment guide. The back end sends one row for each. */
export interface LinhaGto {
  numeroGto: string | number;
  statusGto: string;
  nomePrestadorExecutante: string;
  descricaoProcedimento: string;
  dataRealizacao?: string | null;
}
