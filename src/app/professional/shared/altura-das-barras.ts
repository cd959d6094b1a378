import { valorOuZero } from '#core/text/dinheiro';
import type { Valor } from './reais-pipe';

/** The height of each amount's bar, from 0 to 1 for the highest amount. Negative amounts have no height. */
export function alturaDasBarras(valores: readonly Valor[]): number[] {
  const positivos = valores.map((valor) => Math.max(0, valorOuZero(valor)));
  const maior = Math.max(...positivos) || 1;
  return positivos.map((valor) => valor / maior);
}
