import { digitos } from './digitos';
import { type Texto, textoDe } from './texto';

export const DDI_BRASIL = '+55';

/** Country code, trunk zero and carrier in front of a whole number: area code and eight or nine digits. */
const NUMERO_COMPLETO = /^(?:(?:00)?55)?(?:0(?:\d\d)?)?([1-9][1-9](?:9\d{8}|[2-8]\d{7}))$/;

/**
 * The digits of a phone number as typed, pasted or filled in by the phone, without "+55", "0055" or
 * the trunk zero when a whole Brazilian number follows: "+55 (11) 98765-4321" is "11987654321".
 */
export function digitosTelefone(valor: Texto): string {
  const numero = digitos(valor);
  return NUMERO_COMPLETO.exec(numero)?.[1] ?? numero;
}

/** As it is sent: the digits, of another country with the "+" that tells them from a number in Brazil. */
export function telefoneParaEnviar(valor: Texto): string {
  return ehDeOutroPais(valor) ? `+${digitos(valor)}` : digitosTelefone(valor);
}

/**
 * As it is dialled. A whole number goes with its country, from which any network finds the way: after a mere zero
 * many in Brazil expect the code of a carrier.
 */
export function numeroParaLigar(valor: Texto): string {
  const numero = telefoneParaEnviar(valor);
  return NUMERO_COMPLETO.test(numero) ? DDI_BRASIL + numero : numero;
}

/** Without the code of its country, as it is pasted or filled in: "+1 555 123 4567" is 555 123 4567. */
export function semCodigoDoPais(numero: string, ddi: string): string {
  const codigo = digitos(ddi);
  return codigo ? numero.replace(new RegExp(`^\\s*(\\+|00)\\s*${codigo}[\\s.-]*`), '') : numero;
}

/** "+47 9123 4567": its digits alone would be somebody's in Brazil. */
export function ehDeOutroPais(valor: Texto): boolean {
  return /^\s*\+(?!55)/.test(textoDe(valor));
}

/**
 * "0800 123 4567", "(11) 98765-4321", "(11) 3333-4444", or the same without area code. What belongs to
 * another country stays as it is.
 */
export function formatarTelefone(valor: Texto): string {
  if (ehDeOutroPais(valor)) return textoDe(valor).trim();
  const numero = digitosTelefone(valor);
  if (/^0\d00\d{7}/.test(numero)) return numero.replace(/^(....)(...)/, '$1 $2 ');
  if (numero.length >= 11) return numero.replace(/^(..)(.....)/, '($1) $2-');
  if (numero.length === 10) return numero.replace(/^(..)(....)/, '($1) $2-');
  return numero.length >= 8 ? numero.replace(/(....)$/, '-$1') : numero;
}
