/** The picture's key in a markdown reference such as "![Foto] [abc123]", or the empty text. */
export function extractBracketId(texto: string | null | undefined): string {
  return /!\[[\w \u00c0-\u00ff]+\] ?\[(\w+)\]/.exec(texto ?? '')?.[1] ?? '';
}
