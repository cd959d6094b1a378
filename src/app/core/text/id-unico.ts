let ultimo = 0;

/** For a field that joins elements: a label and its input, or the buttons of one choice. */
export function idUnico(nome: string): string {
  return `${nome}-${++ultimo}`;
}
