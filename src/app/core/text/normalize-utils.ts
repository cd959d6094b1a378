import { type Texto, textoDe } from './texto.ts';

export const NormalizeUtils = {
  /** To compare names however they are written: " São Paulo" is "SAOPAULO". */
  fullNormalize(texto: Texto): string {
    return textoDe(texto)
      .toUpperCase()
      .normalize('NFD')
      .replace(/[\u0300-\u036f\s]/g, '');
  },
};
