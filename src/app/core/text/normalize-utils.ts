export const NormalizeUtils = {
  /** To compare names however they are written: " São  Paulo" is "SAOPAULO". */
  fullNormalize(texto: string | null | undefined): string {
    return (texto ?? '')
      .toUpperCase()
      .normalize('NFD')
      .replace(/[\u0300-\u036f\s]/g, '');
  },
};
