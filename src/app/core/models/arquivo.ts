/** A file picked for upload. */
export interface Arquivo {
  nome: string;
  dataUrl: string;
  extensao: string;
  /** In bytes. */
  tamanho: number;
}
