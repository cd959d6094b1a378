/**
 * Codes an answer about the app: 1 for liked, 2 for not liked.
 */
export const RespostaLikeAvaliacaoApp = { gostei: 1, naoGostei: 2 } as const;

export type RespostaLikeAvaliacaoApp =
  (typeof RespostaLikeAvaliacaoApp)[keyof typeof RespostaLikeAvaliacaoApp];
