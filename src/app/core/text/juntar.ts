/** Joins texts. Missing ones are left out together with their separator. */
export function juntar(
  separador: string,
  ...partes: (string | number | false | null | undefined)[]
): string {
  return partes.filter(Boolean).join(separador);
}
