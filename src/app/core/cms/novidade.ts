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

  /** With a title, it invites to an event. */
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
  /** Their category may come as here, or as in lists. */
  relacionados?: (Novidade | NovidadeCompleta)[] | null;
  /** JSON text: the feature of the app that it is about. */
  configuracaoFuncionalidade?: string | null;
}
