import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';

/**
 * The account's phone, taken apart. One without "+" is Brazilian; of another country's the code is
 * the first of `codigos` that it begins with, or none.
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
