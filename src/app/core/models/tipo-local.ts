/** The kind of a saved place. */
export const TipoLocal = {
  Casa: 1,
  Trabalho: 2,
  Outros: 3,
} as const;

export type TipoLocal = (typeof TipoLocal)[keyof typeof TipoLocal];
