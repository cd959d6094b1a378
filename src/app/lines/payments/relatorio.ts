/** A statement from the back end. To send it by e-mail, pass the whole record back. */
export interface Relatorio {
  downloadLink: string;
  mensagem?: string;
}
