import type { Texto } from './texto.ts';

/** The digits of what was typed or pasted, whatever stands between them. */
export function digitos(valor: Texto): string {
  return String(valor ?? '').replace(/\D/g, '');
}
