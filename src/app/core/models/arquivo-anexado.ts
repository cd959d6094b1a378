/** A file that a form holds. */
export interface ArquivoAnexado {
  /** The name with its extension. */
  nome: string;
  /** In bytes. */
  tamanho?: number;
  /** The content as a data address, of files attached just now. */
  base64?: string;
  /** Where the back end has it. */
  url?: string;
  /** The back end keeps it only until the form that names it arrives. */
  temporario?: boolean;
  /** Why the form doesn't accept it. */
  erros?: { size?: boolean; type?: boolean; vazio?: boolean; ilegivel?: boolean };
}
