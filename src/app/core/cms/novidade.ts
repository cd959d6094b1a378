export interface CategoriaNovidade {
  idCategoria: number;
  nome: string;
}

/** A news item, as lists have it. */
export interface Novidade {
  idNovidade: number;
  titulo: string;
  /** HTML. */
  descricao?: string | null;
  categoria?: string | null;
  dataPublicacao?: string | null;
  dataVisibilidade?: string | null;
  dataFimVisibilidade?: string | null;
  imagemDestaque?: string | null;
  thumbnail?: string | null;
  destaque?: boolean;
  publicada?: boolean;
  tipoNovidade?: unknown;
  tags?: unknown;

  /** Whether the news is for doctors of the cooperative. It may be for beneficiaries too. */
  perfilCooperado?: boolean;
  perfilBeneficiario?: boolean;

  /** If this is set, the news invites to an event. */
  tituloEvento?: string | null;
  localEvento?: string | null;
  dataInicioEvento?: string | null;
  dataFimEvento?: string | null;
  latitude?: number | null;
  longitude?: number | null;

  idNotificacao?: number | null;
  arquivos?: ArquivoDaNovidade[] | null;
  /** How the card looks. */
  tipo?: '--type-description' | '--type-title' | null;
}

export interface ArquivoDaNovidade {
  url: string;
  nome: string;
}

/** A single news item, with all that belongs to it. */
export interface NovidadeCompleta extends Omit<Novidade, 'categoria'> {
  categoria?: { nome?: string | null } | null;
  /** Related news. Their `categoria` may be a record, as here, or a text, as in lists. */
  relacionados?: (Novidade | NovidadeCompleta)[] | null;
  /** JSON text that names the feature of the app that the news is about. */
  configuracaoFuncionalidade?: string | null;
}
