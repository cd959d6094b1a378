export const TipoConta = {
  CONTA_CORRENTE: 'Conta corrente',
  POUPANCA: 'Conta poupança',
} as const;

export type TipoConta = (typeof TipoConta)[keyof typeof TipoConta];
