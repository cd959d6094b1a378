import { areasSemRamo } from '#core/config/caminhos';

/** The product areas. The first five equal the codes of the insurance branches, with which they share lists. */
export const AreaInternaApp = {
  SEGURO_SAUDE: 1,
  ODONTO: 2,
  VIDA: 3,
  RAMOS_ELEMENTARES: 4,
  PREVIDENCIA: 5,
  ...areasSemRamo,
} as const;

export type AreaInternaApp = (typeof AreaInternaApp)[keyof typeof AreaInternaApp];
