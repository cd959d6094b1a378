/**
 * Holds the gender labels, with `as const` keeping each text literal.
 */
export const Genero = {
  MASCULINO: 'Masculino',
  FEMININO: 'Feminino',
  OUTRO: 'Outro',
} as const;

export type Genero = (typeof Genero)[keyof typeof Genero];
