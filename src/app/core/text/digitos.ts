/** The digits of what was typed or pasted, whatever stands between them. */
export function digitos(valor: string | number | null | undefined): string {
  return String(valor ?? '').replace(/\D/g, '');
}
