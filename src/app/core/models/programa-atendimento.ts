/**
 * Numbers the care programmes from 1 to 6; the type below accepts only these numbers.
 */
export const ProgramaAtendimento = {
  EquipeSaude: 1,
  ProntoAtendimento: 2,
  ConsultasRedeCredenciada: 3,
  SaudeEmocional: 4,
  Covid19: 5,
  Tabagismo: 6,
} as const;

export type ProgramaAtendimento = (typeof ProgramaAtendimento)[keyof typeof ProgramaAtendimento];
