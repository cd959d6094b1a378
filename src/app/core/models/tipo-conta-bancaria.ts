/** The names are the labels that members see. */
export const TipoContaBancaria = {
  'Conta Corrente': 1,
  'Conta Poupança': 2,
} as const;

export type TipoContaBancaria = (typeof TipoContaBancaria)[keyof typeof TipoContaBancaria];
