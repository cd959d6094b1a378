/**
 * The numeric codes of the kinds of appointment, kept as literal types.
 */
export const TipoConsulta = {
  ConsultaMedica: 2,
  Telessaude: 95,
  ColetaExames: 105,
} as const;

export type TipoConsulta = (typeof TipoConsulta)[keyof typeof TipoConsulta];
