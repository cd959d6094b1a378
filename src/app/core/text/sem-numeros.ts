/** Replaces long numbers in a URL, which may be a CPF, a card number or a code that was sent to the member. */
export function semNumeros(endereco: string): string {
  return endereco.replace(/\d[\d.-]{3,}/g, '?');
}
