/** A statement that the back end has issued. It goes back whole to be sent by e-mail. */
export interface Relatorio {
  downloadLink: string;
  mensagem?: string;
}
