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

/** A title and its fields as plain text for sharing. The number of ">" shows the level of a line. */
export function emTexto(titulo: string, campos: readonly Campo[]): string {
  const linhas = campos.map(([rotulo, valor]) => `> > ${rotulo}: ${valor ?? ''}`);
  return [`> ${titulo}`, ...linhas].join('\n');
}

/** Like `emTexto`, between line breaks, for all blocks after the first one. */
export function emTextoSolto(titulo: string, campos: readonly Campo[]): string {
  return `\n${emTexto(titulo, campos)}\n `;
}
