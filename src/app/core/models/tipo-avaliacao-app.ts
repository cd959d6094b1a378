/** The kind of a question about the app. */
export const TipoAvaliacaoApp = { nota: 1, like: 2, texto: 3 } as const;

export type TipoAvaliacaoApp = (typeof TipoAvaliacaoApp)[keyof typeof TipoAvaliacaoApp];
