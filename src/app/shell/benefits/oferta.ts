import type { TipoProduto } from '#core/models/tipo-produto';
import type { TipoOferta } from './tipo-oferta';

/** A programme, a partner or an entry of the store. The back end may leave out any field. */
export interface Oferta {
  id?: number;
  tipoOferta?: TipoOferta;
  titulo?: string;
  subtitulo?: string;
  imagem?: string | null;
  imagemDestaque?: string | null;
  /** The description, as HTML. */
  descricao?: string | null;
  url?: string | null;
  /** Only for the cooperative's own doctors. */
  exclusivoCooperado?: boolean;

  /**
   * `informacaoInscricao` is the text above the sign-up for a programme. `emailSolicitante` is the e-mail
   * address that the sign-up is sent with.
   */
  informacaoInscricao?: string;
  emailSolicitante?: string;

  /** The fields from here to `selosObjetivosOnu` are a partner's. */
  parceiroCategoria?: string | null;
  corFundo?: string | null;
  descricaoTipoExclusividade?: string | null;
  liberarLink?: boolean;
  passos?: string[] | null;
  selosObjetivosOnu?: string[] | null;

  /** Only entries of the store have this: the product that the broker sells. */
  categoria?: TipoProduto;
}

export interface DescontoMedicamentoItem {
  imagem?: string | null;
  titulo?: string;
  descricao?: string;
}

export interface ClubeVantagemItem {
  titulo?: string;
  texto?: string;
  banner?: string | null;
  url?: string | null;
  exclusivoCooperado?: boolean;
  /** The JSON text of a list of `CategoriaClubeVantagem`. */
  categoriaDezeviz?: string | null;
}

export interface CategoriaClubeVantagem {
  Option?: string;
  Url?: string;
  TituloCategoria?: string;
}

/** The picture at the top of the benefits, and what stands on it. */
export interface ConfiguracaoVantagemImagem {
  imagem?: string | null;
  tituloImagem?: string | null;
  subtituloImagem?: string | null;
}

/** The title and the introduction of one kind of offer. */
export interface ConfiguracaoVantagemMenu {
  tipo: TipoOferta;
  titulo?: string | null;
  /** The introduction, as HTML. */
  subtitulo?: string | null;
}

/** The member's account in the insurer's partner network. */
export interface UsuarioRedeParcerias {
  id: number | string;
}
