/** The password chosen at the first access or after a recovery. */
export interface CadastroSenha {
  cpf: string;
  senha: string;
  senhaTemporaria?: string;
}
