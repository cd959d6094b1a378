/** A text in an answer of the back end. It may also be a number, or missing. */
export type Texto = string | number | null | undefined;

/** The empty text for what didn't come. */
export function textoDe(valor: Texto): string {
  return String(valor ?? '');
}

/** Orders a list by a text that single records may lack. */
export function compararTextos(um: Texto, outro: Texto): number {
  return textoDe(um).localeCompare(textoDe(outro), 'pt-BR');
}
