/**
 * Numbers the insurer's products from 1 to 5; `Odonto` is 4 in `TipoProduto`.
 */
export const TipoProdutoSeguradora = {
  Vida: 1,
  Patrimonial: 2,
  DezeviZaude: 3,
  Previdencia: 4,
  Odonto: 5,
} as const;

export type TipoProdutoSeguradora =
  (typeof TipoProdutoSeguradora)[keyof typeof TipoProdutoSeguradora];
