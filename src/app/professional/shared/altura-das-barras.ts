import { valorOuZero } from '#core/text/dinheiro';
import type { Valor } from '#core/text/reais-pipe';

/** The part of the highest that each amount is, from 0 to 1. One below zero has no height. */
export function alturaDasBarras(valores: readonly Valor[]): number[] {
  const positivos = valores.map((valor) => Math.max(0, valorOuZero(valor)));
  const maior = Math.max(...positivos) || 1;
  return positivos.map((valor) => valor / maior);
}
