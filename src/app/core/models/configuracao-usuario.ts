/** The member's choices for their own profile. Fields that the app doesn't know are sent back unchanged. */
export interface ConfiguracaoUsuario {
  fotoPerfil?: string | null;
  exibeAniversariante?: boolean;
  exibeFotoAniversariante?: boolean;
  /** Who may see the health score: "0" nobody, "1" friends, "2" everybody. */
  privacidadeHealthScore?: string;
  privacidadeAtividade?: string;
  [campo: string]: unknown;
}
