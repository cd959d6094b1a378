/** The feature that asks for a rating of the app. */
export const FuncionalidadeOrigemAvaliacaoApp = {
  avaliacao: 1,
  reembolso: 2,
  previa: 3,
  autorizacao: 4,
} as const;

export type FuncionalidadeOrigemAvaliacaoApp =
  (typeof FuncionalidadeOrigemAvaliacaoApp)[keyof typeof FuncionalidadeOrigemAvaliacaoApp];
