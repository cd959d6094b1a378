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
  /** A `TipoRespostaQuestionario`, or its text. */
  tipoResposta: number | string;
  opcoes?: OpcaoDeResposta[] | null;
  /** Always answered in the member's own words. */
  perguntaSecundaria?: { pergunta: string } | null;
}
