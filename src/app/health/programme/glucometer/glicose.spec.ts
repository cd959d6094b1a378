/*
 * Checks both sides of each glucose limit, and both ends a period can have: 30 days on, or today.
 */
import { foraDaFaixa, ultimoDiaDoPeriodo } from './glicose';

it('counts the limits of glucose as in range', () => {
  expect([59, 60, 130, 131].map(foraDaFaixa)).toEqual(['Baixa', undefined, undefined, 'Alta']);
});

it.each([
  ['2025-01-01', '2025-01-31'],
  ['2025-03-01', '2025-03-10'],
] as const)('ends a period from %s on %s at the latest', (inicio, fim) => {
  expect(ultimoDiaDoPeriodo(inicio, '2025-03-10')).toBe(fim);
});
