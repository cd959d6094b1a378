export const TipoOferta = {
  Loja: 1,
  Parceiro: 2,
  Programa: 3,
  ClubeVantagem: 4,
  DescontoMedicamento: 5,
} as const;

export type TipoOferta = (typeof TipoOferta)[keyof typeof TipoOferta];
