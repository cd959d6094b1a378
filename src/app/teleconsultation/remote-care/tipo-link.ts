export const TipoLink = {
  LinkExterno: 1,
  Funcionalidade: 2,
} as const;

export type TipoLink = (typeof TipoLink)[keyof typeof TipoLink];
