export const TipoCategoriaFaq = {
  Cooperado: 1,
  PlanoSaude: 2,
  Vida: 3,
  Odonto: 4,
  Residencial: 5,
  DezeviZaude: 6,
  BemEstar: 7,
  Vantagens: 8,
  PrestadorOdonto: 9,
  Previdencia: 10,
  Institucional: 11,
} as const;
export type TipoCategoriaFaq = (typeof TipoCategoriaFaq)[keyof typeof TipoCategoriaFaq];

export interface CategoriaFaq {
  tipoCategoriaFaq: TipoCategoriaFaq;
  descricao: string;
  /** False if the category has no questions. Missing means that it may have some. */
  possuiRegistros?: boolean;
}

export interface PerguntaFaq {
  pergunta: string;
  resposta: string;
}
