/** Some addresses hold a CPF, a card or a code that was sent to the member. */
export function semNumeros(endereco: string): string {
  return endereco.replace(/\d[\d.-]{3,}/g, '?');
}
