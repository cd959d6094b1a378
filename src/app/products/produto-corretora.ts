export const ProdutoCorretoraSituacao = { Venda: 1, SaibaMais: 2, Manutencao: 3 } as const;

export type ProdutoCorretoraSituacao =
  (typeof ProdutoCorretoraSituacao)[keyof typeof ProdutoCorretoraSituacao];

/** A product that the digital broker sells. */
export interface ProdutoCorretora {
  /** The broker's name for it. */
  produto?: string;
  utm?: string;
  titulo?: string;
  subtitulo?: string;
  descricao?: string;
  icon?: string;
  bgIconColor?: string;
  preco?: string;
  precoRecorrencia?: string;
  situacao?: ProdutoCorretoraSituacao;
  saibaMaisUrl?: string;
}
