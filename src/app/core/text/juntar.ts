/** Leaves out what is missing, with its separator. */
export function juntar(
  separador: string,
  ...partes: (string | number | false | null | undefined)[]
): string {
  return partes.filter(Boolean).join(separador);
}
