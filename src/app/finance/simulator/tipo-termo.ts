/**
 * Numbers the kinds of terms; the number ends the terms' paths.
 */
export const TipoTermo = {
  GestaoPermissao: 0,
  SimuladorCopart: 1,
} as const;

export type TipoTermo = (typeof TipoTermo)[keyof typeof TipoTermo];
