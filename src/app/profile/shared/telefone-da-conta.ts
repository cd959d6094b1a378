import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';

/**
 * Splits the account's phone into country code and number. Without "+" it is Brazilian. Otherwise the code is
 * Brazil's, or the first of `codigos` that the number begins with. If none fits, both parts are empty.
 */
export function lerTelefoneDaConta(
  telefone = '',
  codigos: readonly string[] = [],
): { ddi: string; numero: string } {
  const numero = digitos(telefone);
  if (!telefone.trim().startsWith('+')) return { ddi: DDI_BRASIL, numero };
  const codigo = ['55', ...codigos].find((um) => numero.startsWith(um));
  return codigo
    ? { ddi: `+${codigo}`, numero: numero.slice(codigo.length) }
    : { ddi: '', numero: '' };
}
