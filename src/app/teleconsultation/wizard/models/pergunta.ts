export const TipoRespostaQuestionario = {
  Nenhum: 0,
  Texto: 1,
  Inteiro: 2,
  MultiplaEscolhaRespostaSimples: 3,
  MultiplaEscolhaMultiplaResposta: 4,
} as const;

export interface OpcaoDeResposta {
  id: number;
  resposta: string;
}

export interface Pergunta {
  pergunta: string;
  /** A `TipoRespostaQuestionario`, as a number or as text. */
  tipoResposta: number | string;
  opcoes?: OpcaoDeResposta[] | null;
  /** A second question, always answered with free text. */
  perguntaSecundaria?: { pergunta: string } | null;
}
