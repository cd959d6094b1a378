/**
 * Gives each kind of attachment a fixed number, and a type that admits only these numbers.
 */
export const TipoDocumentoAnexo = {
  ReciboNotaFiscal: 0,
  PedidoRelatorioMedico: 1,
  ResultadoExame: 2,
  Previa: 3,
  FDAProtocolo: 4,
  Outros: 5,
  Orcamento: 6,
  ComprovantePagamento: 7,
} as const;

export type TipoDocumentoAnexo = (typeof TipoDocumentoAnexo)[keyof typeof TipoDocumentoAnexo];
