/** What the member chose about the own profile; fields that the app doesn't know travel along. */
export interface ConfiguracaoUsuario {
  fotoPerfil?: string | null;
  exibeAniversariante?: boolean;
  exibeFotoAniversariante?: boolean;
  /** Who may see it: "0" nobody, "1" friends, "2" everybody. */
  privacidadeHealthScore?: string;
  privacidadeAtividade?: string;
  [campo: string]: unknown;
}
