/**
 * Counts from 0, so a truthiness test would take `Geral` for a missing value.
 */
export const TipoJornada = {
  Geral: 0,
  EquipeSaude: 1,
} as const;

export type TipoJornada = (typeof TipoJornada)[keyof typeof TipoJornada];
