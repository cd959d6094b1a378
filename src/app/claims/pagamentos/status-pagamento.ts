/**
 * Pairs the payment status codes with a type that allows only them.
 */
export const StatusPagamento = {
  Pago: '1',
  Agendado: '0',
} as const;

export type StatusPagamento = (typeof StatusPagamento)[keyof typeof StatusPagamento];
