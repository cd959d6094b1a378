let ultimo = 0;

/** An id that joins elements of the same field: a label and its input, or the buttons of one choice. */
export function idUnico(nome: string): string {
  return `${nome}-${++ultimo}`;
}
