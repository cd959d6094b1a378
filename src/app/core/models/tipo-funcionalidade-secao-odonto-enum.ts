/**
 * Feature numbers for dental sections. They differ from the health line's: `CartaoVirtual` is 34
 * here but 24 there.
 */
export const TipoFuncionalidadeSecaoOdontoEnum = {
  CartaoVirtual: 34,
  GuiaOdonto: 35,
  InformeRendimentos: 36,
  UtilizacaoCoparticipacao: 37,
  GestaoFinanceira: 38,
  AvaliacaoSaudeBucal: 49,
} as const;

export type TipoFuncionalidadeSecaoOdontoEnum =
  (typeof TipoFuncionalidadeSecaoOdontoEnum)[keyof typeof TipoFuncionalidadeSecaoOdontoEnum];
