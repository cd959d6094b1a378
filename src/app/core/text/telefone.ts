import { digitos } from './digitos';
import { type Texto, textoDe } from './texto';

export const DDI_BRASIL = '+55';

/**
 * A complete Brazilian number: area code and eight or nine digits. Country code, leading zero and carrier code
 * may come before it.
 */
const NUMERO_COMPLETO = /^(?:(?:00)?55)?(?:0(?:\d\d)?)?([1-9][1-9](?:9\d{8}|[2-8]\d{7}))$/;

/**
 * The digits of a phone number that was typed, pasted or filled in by the phone. In a complete Brazilian
 * number, "+55", "0055" and the leading zero are left out: "+55 (11) 98765-4321" becomes "11987654321".
 */
export function digitosTelefone(valor: Texto): string {
  const numero = digitos(valor);
  return NUMERO_COMPLETO.exec(numero)?.[1] ?? numero;
}

/**
 * The number as it is sent to the back end: only digits. A foreign number keeps its "+", so that it isn't taken
 * for a Brazilian one.
 */
export function telefoneParaEnviar(valor: Texto): string {
  return ehDeOutroPais(valor) ? `+${digitos(valor)}` : digitosTelefone(valor);
}

/**
 * The number as it is dialled. A complete Brazilian number gets the country code, with which every network
 * finds it. With only a leading zero, many networks in Brazil expect a carrier code.
 */
export function numeroParaLigar(valor: Texto): string {
  const numero = telefoneParaEnviar(valor);
  return NUMERO_COMPLETO.test(numero) ? DDI_BRASIL + numero : numero;
}

/**
 * Removes the country code `ddi` from a number that was pasted or filled in: "+1 555 123 4567" becomes "555 123
 * 4567".
 */
export function semCodigoDoPais(numero: string, ddi: string): string {
  const codigo = digitos(ddi);
  return codigo ? numero.replace(new RegExp(`^\\s*(\\+|00)\\s*${codigo}[\\s.-]*`), '') : numero;
}

/**
 * Whether this is a foreign number, such as "+47 9123 4567". Without the "+", its digits could be a Brazilian
 * number.
 */
export function ehDeOutroPais(valor: Texto): boolean {
  return /^\s*\+(?!55)/.test(textoDe(valor));
}

/**
 * "0800 123 4567", "(11) 98765-4321", "(11) 3333-4444", or the same without area code. What belongs to another
 * country stays as it is.
 */
export function formatarTelefone(valor: Texto): string {
  if (ehDeOutroPais(valor)) return textoDe(valor).trim();
  const numero = digitosTelefone(valor);
  if (/^0\d00\d{7}/.test(numero)) return numero.replace(/^(....)(...)/, '$1 $2 ');
  if (numero.length >= 11) return numero.replace(/^(..)(.....)/, '($1) $2-');
  if (numero.length === 10) return numero.replace(/^(..)(....)/, '($1) $2-');
  return numero.length >= 8 ? numero.replace(/(....)$/, '-$1') : numero;
}
