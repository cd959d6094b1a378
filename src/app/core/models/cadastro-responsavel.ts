/** A minor's registration through the legal guardian. */
export interface CadastroResponsavel {
  nomeMenor: string;
  cpfResponsavel: string;
  nomeResponsavel: string;
  emailResponsavel: string;
}
