/**
 * Two block sizes, 1 for small and 2 for large, used by `Secao.tamanhoBlocoPlanoSaude`.
 */
export const TamanhoBlocoPlanoSaude = {
  Pequeno: 1,
  Grande: 2,
} as const;

export type TamanhoBlocoPlanoSaude =
  (typeof TamanhoBlocoPlanoSaude)[keyof typeof TamanhoBlocoPlanoSaude];
