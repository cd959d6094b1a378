/** A whole address; nothing for a text that is none. Web views of 2023 don't know `URL.parse` yet. */
export function lerEndereco(texto: string): URL | undefined {
  try {
    return new URL(texto);
  } catch {
    return undefined;
  }
}
