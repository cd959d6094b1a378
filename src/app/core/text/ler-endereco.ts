/**
 * Reads a complete URL. Undefined if the text is none. `URL.parse` would do the same, but web views of 2023
 * don't have it yet.
 */
export function lerEndereco(texto: string): URL | undefined {
  try {
    return new URL(texto);
  } catch {
    return undefined;
  }
}
