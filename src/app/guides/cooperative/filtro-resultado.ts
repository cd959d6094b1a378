import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import type { FavoritoGuiaMedico } from './guia-medico-models';

export interface OpcaoDeFavoritos {
  label: 'Não favoritos' | 'Favoritos';
  selecionado: boolean;
}

/** One search of the guide. */
export interface FiltroResultado {
  /** Any text here searches for urgent care. */
  urgenciaEmergencia: string | null;
  /** The selected person's card number, for the online source. */
  carteira: string;
  nomeProfissional?: string;
  /** A code, or several with commas between them. */
  especialidade?: string;
  nomeEspecialidade?: string;
  endereco?: EnderecoGps;
  areasMedicas?: number[] | null;
  procedimento?: string[] | null;
  facilidade?: string[] | null;
  qualificacao?: string | null;
  opcoes?: OpcaoDeFavoritos[] | null;
  codigoCredenciado?: string;
  listaCodigoCredenciado?: string[];
  listaCodigoEndereco?: string[];
  listaCodigoCredenciadoDesconsiderar?: string[];
  credenciadoFavorito?: string[];
  codigoEnderecoFavorito?: string[];
  /** False: only the favourites, all on one page. True: all providers except the favourites. */
  removeFavorito?: boolean | null;
}

export function novoFiltro(criterios: Partial<FiltroResultado> = {}): FiltroResultado {
  return { urgenciaEmergencia: null, carteira: '', ...criterios };
}

/** Only one marked option narrows a search: both together mean everybody. */
export function criteriosDeFavoritos(
  opcoes: OpcaoDeFavoritos[] | null,
  favoritos: readonly FavoritoGuiaMedico[],
): Partial<FiltroResultado> {
  const marcadas = (opcoes ?? []).filter(({ selecionado }) => selecionado);
  const se = (label: OpcaoDeFavoritos['label']) =>
    marcadas.length === 1 && marcadas[0].label === label ? favoritos : [];
  return {
    opcoes,
    listaCodigoCredenciado: se('Favoritos').map((um) => um.codigoCredenciado),
    listaCodigoEndereco: se('Favoritos').map((um) => um.codigoEndereco),
    listaCodigoCredenciadoDesconsiderar: se('Não favoritos').map((um) => um.codigoCredenciado),
  };
}
