/**
 * Maps the keys exchanged with the back end to their labels.
 */
export const EstadoCivil = {
  SOLTEIRO: 'Solteiro',
  CASADO: 'Casado',
  DIVORCIADO: 'Divorciado',
  VIUVO: 'Viúvo',
  SEPARADO: 'Separado',
  UNIAO_ESTAVEL: 'União Estável',
} as const;

export type EstadoCivil = (typeof EstadoCivil)[keyof typeof EstadoCivil];
