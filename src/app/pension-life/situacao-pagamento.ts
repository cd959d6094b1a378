/**
 * Lists the payment statuses as constants, from which the type below is derived.
 */
export const SituacaoPagamento = {
  analise: 'EM_ANALISE',
  pendente: 'PENDENTE_PAGAMENTO',
  realizado: 'PAGAMENTO_REALIZADO',
  suspenso: 'SUSPENSO',
} as const;

export type SituacaoPagamento = (typeof SituacaoPagamento)[keyof typeof SituacaoPagamento];
