export const ModalidadeAtendimento = {
  Presencial: 0,
  Telemedicina: 1,
} as const;

export type ModalidadeAtendimento =
  (typeof ModalidadeAtendimento)[keyof typeof ModalidadeAtendimento];
