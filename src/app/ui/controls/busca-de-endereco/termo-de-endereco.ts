import { digitos } from '#core/text/digitos';

/**
 * The search term for the maps, which find a postcode only with its hyphen. Street names and numbers stay as
 * typed.
 */
export function termoDeEndereco(texto: string): string {
  const cep = /^(cep)?[\d\s.:-]+$/i.test(texto.trim()) ? digitos(texto) : '';
  return cep.length === 8 ? `${cep.slice(0, 5)}-${cep.slice(5)}` : texto.trim();
}
