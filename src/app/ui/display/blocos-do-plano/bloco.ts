import type { Dado } from '#ui/display/lista-de-dados/lista-de-dados-component';

/** Fields that belong together, under their title. */
export interface Bloco {
  titulo: string;
  dados: Dado[];
}

/** A label and its value. */
export type Campo = readonly [rotulo: string, valor: string | null | undefined];

export function bloco(titulo: string, campos: readonly Campo[], ...outros: Dado[]): Bloco {
  return { titulo, dados: [...campos.map(([rotulo, valor]) => ({ rotulo, valor })), ...outros] };
}

/** For the share sheet: a title and its fields, each on a line that tells its level. */
export function emTexto(titulo: string, campos: readonly Campo[]): string {
  const linhas = campos.map(([rotulo, valor]) => `> > ${rotulo}: ${valor ?? ''}`);
  return [`> ${titulo}`, ...linhas].join('\n');
}

/** As `emTexto`, between line breaks: so stand all blocks but the first. */
export function emTextoSolto(titulo: string, campos: readonly Campo[]): string {
  return `\n${emTexto(titulo, campos)}\n `;
}
