/**
 * Three codes from 1 to 3; the type below accepts only these numbers.
 */
export const ConfigVisibilidade = {
  ExibirTodos: 1,
  ExibirApenasMenoresIdade: 2,
  NaoExibirDependentes: 3,
} as const;

export type ConfigVisibilidade = (typeof ConfigVisibilidade)[keyof typeof ConfigVisibilidade];
