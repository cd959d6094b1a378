import { digitos } from '#core/text/digitos';

/** The maps find a postcode only with its hyphen. A street's numbers are no postcode. */
export function termoDeEndereco(texto: string): string {
  const cep = /^(cep)?[\d\s.:-]+$/i.test(texto.trim()) ? digitos(texto) : '';
  return cep.length === 8 ? `${cep.slice(0, 5)}-${cep.slice(5)}` : texto.trim();
}
