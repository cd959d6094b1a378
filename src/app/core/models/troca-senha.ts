/**
 * Carries the current password and the new one together, both as strings.
 */
export interface TrocaSenha {
  senhaAtual: string;
  senhaNova: string;
}
