/**
 * Numbers four document formats from 1 to 4; the type accepts no others.
 */
export const TipoArquivo = {
  PDF: 1,
  XLS: 2,
  DOC: 3,
  PPT: 4,
} as const;

export type TipoArquivo = (typeof TipoArquivo)[keyof typeof TipoArquivo];
