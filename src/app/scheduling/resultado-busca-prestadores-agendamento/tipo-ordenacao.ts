export const TipoOrdenacao = {
  DATA: 0,
  DISTANCIA: 1,
} as const;

export type TipoOrdenacao = (typeof TipoOrdenacao)[keyof typeof TipoOrdenacao];
