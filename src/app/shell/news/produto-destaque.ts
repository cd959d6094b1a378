import type { Secao } from '#core/models/secao';

/** Where a highlight leads. */
export const TipoDestaque = { LinkExterno: 1, Corretora: 2, AreaApp: 3 } as const;

export type TipoDestaque = (typeof TipoDestaque)[keyof typeof TipoDestaque];

/**
 * Something that the back end promotes: an external URL, a product of the broker, or an area of the app. Like a
 * section, an area may be explained by an onboarding before it opens.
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
  /** Opens an external URL in the in-app browser. */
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
