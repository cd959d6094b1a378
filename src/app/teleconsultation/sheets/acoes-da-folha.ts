export type AcaoDaFolha = 'renovar' | 'iniciar' | 'questionario' | 'confirmar' | 'cancelar';

/** The situations in which each action is offered. The sheet shows the actions in this order. */
const SITUACOES: Record<AcaoDaFolha, string[]> = {
  renovar: ['996'],
  iniciar: ['6', '7', '9', '997'],
  questionario: ['999'],
  confirmar: ['0'],
  cancelar: ['0', '1', '6', '10', '996', '998', '999'],
};

export function acoesDaFolha(situacao: string | undefined): AcaoDaFolha[] {
  return (Object.keys(SITUACOES) as AcaoDaFolha[]).filter((acao) =>
    SITUACOES[acao].includes(String(situacao)),
  );
}
