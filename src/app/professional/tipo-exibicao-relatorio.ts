export const TipoExibicaoRelatorio = {
  ApenasTela: 0,
  TelaPdf: 1,
  Pdf: 2,
} as const;

export type TipoExibicaoRelatorio =
  (typeof TipoExibicaoRelatorio)[keyof typeof TipoExibicaoRelatorio];
