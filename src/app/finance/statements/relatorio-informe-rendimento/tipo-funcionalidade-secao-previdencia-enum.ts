export const TipoFuncionalidadeSecaoPrevidenciaEnum = {
  InformeRendimentos: 39,
} as const;

export type TipoFuncionalidadeSecaoPrevidenciaEnum =
  (typeof TipoFuncionalidadeSecaoPrevidenciaEnum)[keyof typeof TipoFuncionalidadeSecaoPrevidenciaEnum];
