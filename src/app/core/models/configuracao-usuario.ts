/** What the member chose about the own profile; fields that the app doesn't know travel along. */
export interface ConfiguracaoUsuario {
  fotoPerfil?: string | null;
  exibeAniversariante?: boolean;
  exibeFotoAniversariante?: boolean;
  privacidadeHealthScore?: number;
  privacidadeAtividade?: number;
  [campo: string]: unknown;
}
