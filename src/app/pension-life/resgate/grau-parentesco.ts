/**
 * Holds the labels for family relationships, from which the type of the same name takes its union
 * of texts.
 */
export const GrauParentesco = {
  CONJUGE: 'Cônjuge',
  PAI: 'Pai',
  MAE: 'Mãe',
  IRMAO: 'Irmã(o)',
  FILHO: 'Filho(a)',
  AVO: 'Avô(ó)',
  TIO: 'Tio(a)',
  PRIMO: 'Primo(a)',
  SOBRINHO: 'Sobrinho(a)',
  COMPANHEIRO: 'Companheiro(a)',
  OUTRO: 'Outro',
} as const;

export type GrauParentesco = (typeof GrauParentesco)[keyof typeof GrauParentesco];
