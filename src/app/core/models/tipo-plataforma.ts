/**
 * Numbers the platforms that `Plataforma.tipo` can hold. `Vida` is 10 here but 3 in `TipoProduto`.
 */
export const TipoPlataforma = {
  Servicos: 1,
  BemEstar: 2,
  VestraPay: 3,
  FaculdadeVestra: 4,
  Odonto: 5,
  CorretoraDigital: 6,
  Vozodiz: 7,
  Saude: 8,
  Previdencia: 9,
  Vida: 10,
  Residencial: 11,
} as const;

export type TipoPlataforma = (typeof TipoPlataforma)[keyof typeof TipoPlataforma];
