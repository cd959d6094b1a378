/** The product areas. The first five equal the codes of the insurance branches, with which they share lists. */
export const AreaInternaApp = {
  SEGURO_SAUDE: 1,
  ODONTO: 2,
  VIDA: 3,
  RAMOS_ELEMENTARES: 4,
  PREVIDENCIA: 5,
  PLANO_SAUDE: 6,
  PROFISSIONAL: 7,
  TODOS: 8,
  KOVAT: 9,
  SERVICOS_FACULDADE_VESTRA: 10,
} as const;

export type AreaInternaApp = (typeof AreaInternaApp)[keyof typeof AreaInternaApp];
