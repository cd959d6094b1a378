/** One procedure of a dental treatment guide, as the back end lists them. */
export interface LinhaGto {
  numeroGto: string | number;
  statusGto: string;
  nomePrestadorExecutante: string;
  descricaoProcedimento: string;
  dataRealizacao?: string | null;
}
