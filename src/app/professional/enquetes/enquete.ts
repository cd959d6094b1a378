/**
 * Describes a poll, its questions and the user's answers, and derives from the questions how far
 * the user has got. A question counts as answered once `respostasUsuario` has an entry.
 */
export interface EnqueteRespostaUsuario {
  idPergunta: number;
  idResposta?: number;
  respostaDiscursiva?: string;
  outros?: boolean;
}

export interface EnquetePergunta {
  id: number;
  /** 1 is a choice between answers, 2 a free text. */
  tipo: number;
  pergunta: string;
  respostas?: { id: number; resposta: string }[];
  habilitarOutros?: boolean;
  respostasUsuario?: EnqueteRespostaUsuario[];
}

/** Questions without options are answered with a free text. */
export function temOpcoes(pergunta: Pick<EnquetePergunta, 'tipo'> | undefined): boolean {
  return Number(pergunta?.tipo) === 1;
}

export interface Enquete {
  id: number;
  titulo: string;
  apresentacao: string;
  imagem?: string;
  respondida: boolean;
  perguntas?: EnquetePergunta[];
}

export const EnqueteStatus = { NaoIniciada: 0, EmAndamento: 1, Finalizada: 2 } as const;

export function obterEnqueteUsuarioStatus(perguntas: EnquetePergunta[] | undefined): number {
  // With three questions, no answer gives `NaoIniciada`, one or two give `EmAndamento`, three give
  // `Finalizada`. A missing or empty list also gives `Finalizada`, as both sides of the comparison
  // are then equal.
  const respondidas = perguntas?.filter(({ respostasUsuario }) => respostasUsuario?.length).length;
  if (respondidas === perguntas?.length) return EnqueteStatus.Finalizada;
  return respondidas ? EnqueteStatus.EmAndamento : EnqueteStatus.NaoIniciada;
}
