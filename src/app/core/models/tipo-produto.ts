/**
 * Numbers the products from 1 to 10, independently of `TipoProdutoSeguradora`, where `Vida` is 1
 * instead of 3.
 */
export const TipoProduto = {
  Cooperado: 1,
  PlanoSaude: 2,
  Vida: 3,
  Odonto: 4,
  Residencial: 5,
  DezeviZaude: 6,
  BemEstar: 7,
  Ofertas: 8,
  PrestadorOdonto: 9,
  Previdencia: 10,
} as const;

export type TipoProduto = (typeof TipoProduto)[keyof typeof TipoProduto];
