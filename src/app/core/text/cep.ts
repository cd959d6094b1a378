import { digitos } from './digitos.ts';
import type { Texto } from './texto.ts';

/** The digits of a postcode that was typed or pasted ("01.001-000"), eight at most. */
export function digitosCep(valor: Texto): string {
  return digitos(valor).slice(0, 8);
}

/**
 * "01001-000". Also takes a number, which has lost its leading zero. Anything that is no postcode stays as it
 * is.
 */
export function formatarCep(valor: Texto): string {
  const cep = digitos(valor).replace(/^\d{7}$/, '0$&');
  return cep.length === 8 ? cep.replace(/(...)$/, '-$1') : String(valor ?? '');
}
