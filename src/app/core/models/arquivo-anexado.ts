/** A file that a form holds. */
export interface ArquivoAnexado {
  /** The name with its extension. */
  nome: string;
  /** In bytes. */
  tamanho?: number;
  /** The content as a data URL. Only for files that were attached just now. */
  base64?: string;
  /** The file's URL at the back end. */
  url?: string;
  /** The back end keeps the file only until the form that names it arrives. */
  temporario?: boolean;
  /** Why the form doesn't accept the file. */
  erros?: { size?: boolean; type?: boolean; vazio?: boolean; ilegivel?: boolean };
}
