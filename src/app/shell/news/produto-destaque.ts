import type { Secao } from '#core/models/secao';

/** Where a highlight leads. */
export const TipoDestaque = { LinkExterno: 1, Corretora: 2, AreaApp: 3 } as const;

export type TipoDestaque = (typeof TipoDestaque)[keyof typeof TipoDestaque];

/**
 * What the back end puts forward: an address outside, a product of the broker, an area of the app, which may
 * be explained first as that of a section.
 */
export interface ProdutoDestaque extends Pick<
  Secao,
  'frequenciaExibicao' | 'id' | 'idOnboardingDinamico' | 'rota' | 'rotaExtra' | 'rotaOpcoes'
> {
  idProdutoDestaque: number;
  idTenant?: number;
  idCategoria?: number;
  categoria?: string;
  titulo: string;
  subTitulo?: string;
  descricao?: string;
  imagem?: string;
  thumbnail?: string;
  tipo: TipoDestaque;
  link?: string | null;
  /** An address outside opens in a browser view inside the app. */
  controlesWebview?: boolean;
  idProdutoCorretora?: number | string;
  corBarraLateral?: string;
  dataInicioVisibilidade?: string;
  dataFimVisibilidade?: string;
}

export interface CategoriaDestaque {
  id: number;
  nome: string;
}
