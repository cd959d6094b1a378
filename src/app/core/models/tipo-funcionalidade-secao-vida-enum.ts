/**
 * Feature numbers for life insurance sections. They don't follow the order of the entries:
 * `CartaoVirtual` comes first with 52.
 */
export const TipoFuncionalidadeSecaoVidaEnum = {
  CartaoVirtual: 52,
  ComunicadosKovat: 46,
  InformeQuitacao: 47,
} as const;

export type TipoFuncionalidadeSecaoVidaEnum =
  (typeof TipoFuncionalidadeSecaoVidaEnum)[keyof typeof TipoFuncionalidadeSecaoVidaEnum];
