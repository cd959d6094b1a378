export interface RespostasUsuarioQuiz {
  idQuiz: string;
  /** The ids of the chosen answers, in the order of the questions. */
  idsRespostas: string[];
}

export interface PerguntaQuiz {
  pergunta: string;
  respostas: { idResposta: string; resposta: string; correta: boolean }[];
}

export interface Quiz {
  idQuiz: string;
  titulo: string;
  tituloCard?: string;
  apresentacao: string;
  apresentacaoCard?: string;
  imagem?: string;
  assunto: string;
  dataFim: string;
  iniciado: boolean;
  respondido: boolean;
  msgAcerto100pc?: string;
  perguntas: PerguntaQuiz[];
  respostasUsuario?: RespostasUsuarioQuiz | null;
}

/**
 * Whether the quiz has all that its score needs. Without questions the score would be full, without the
 * doctor's answers it would be zero.
 */
export function veioInteiro({ perguntas, respondido, respostasUsuario }: Quiz): boolean {
  return !!perguntas.length && (!respondido || !!respostasUsuario?.idsRespostas?.length);
}

export function calcularNumeroAcertos({ perguntas, respostasUsuario }: Quiz): number {
  return perguntas
    .flatMap(({ respostas }) => respostas)
    .filter(
      ({ correta, idResposta }) => correta && respostasUsuario?.idsRespostas?.includes(idResposta),
    ).length;
}

/** Puts "A) ", "B) " before each answer that contains no ")", and leaves out questions without answers. */
export function tratarLabelRespostas(quiz: Quiz): Quiz {
  const comOpcoes = (quiz.perguntas ?? []).filter((pergunta) => pergunta?.respostas?.length);
  const perguntas = comOpcoes.map((pergunta) => ({
    ...pergunta,
    respostas: pergunta.respostas.map((opcao, i) =>
      opcao.resposta?.includes(')')
        ? opcao
        : { ...opcao, resposta: `${String.fromCharCode(65 + i)}) ${opcao.resposta ?? ''}` },
    ),
  }));
  return { ...quiz, perguntas };
}

/** The texts and the icon for a score. */
export function faixaDeAcertos(
  perguntas: number,
  acertos: number,
): Record<'tipo' | 'icone' | 'titulo' | 'resultado', string> {
  const parte = acertos / perguntas;
  const boa = {
    icone: 'fa-laugh-beam',
    resultado: `Você respondeu ${quantas(perguntas, 'pergunta')} e acertou ${acertos}`,
  };
  const fraca = { ...boa, icone: 'fa-smile-wink' };
  if (acertos === perguntas)
    return {
      ...boa,
      tipo: 'cem',
      titulo: 'Parabéns!',
      resultado: 'Você acertou todas as alternativas',
    };
  if (parte >= 0.75) return { ...boa, tipo: 'setenta-e-cinco', titulo: 'Muito bom!' };
  if (parte >= 0.5) return { ...boa, tipo: 'cinquenta', titulo: 'Quase lá!' };
  if (parte > 0) return { ...fraca, tipo: 'vinte-e-cinco', titulo: 'Ops! Poucos acertos.' };
  return {
    ...fraca,
    tipo: 'zero',
    titulo: 'Ops! Não foi dessa vez.',
    resultado: 'Você não acertou nenhuma pergunta',
  };
}

/** "1 resposta", "2 respostas" */
export function quantas(quantidade: number, nome: string): string {
  return `${quantidade} ${nome}${quantidade === 1 ? '' : 's'}`;
}
