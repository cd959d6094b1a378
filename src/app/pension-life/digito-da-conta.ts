/** Of a bank account: digits, or the X with which some banks write ten. */
export function digitoDaConta(texto: string): string {
  return texto.toUpperCase().replace(/[^\dX]/g, '');
}
