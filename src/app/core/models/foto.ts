/** A photo that a member adds to a record, as the back end takes it. */
export interface Foto {
  tipo: 'photo';
  tipoConteudo: 'image/jpeg';
  /** In Base64. */
  conteudo: string;
}

export function criarFoto(conteudo: string): Foto {
  return { tipo: 'photo', tipoConteudo: 'image/jpeg', conteudo };
}

/** The source for a picture. */
export function fonteDaFoto({ tipoConteudo, conteudo }: Foto): string {
  return `data:${tipoConteudo};base64,${conteudo}`;
}
