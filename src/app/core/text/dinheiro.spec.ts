/*
 * Pins down how amounts are read when typed, found in a longer text, and written.
 */
import { acharDinheiro, formatarDinheiro, lerDinheiro } from './dinheiro';

it.each([
  ['R$ 1.234,56', 1234.56],
  ['R$\u00a01.234.567', 1234567],
  ['1.234', 1234],
  ['1234,5', 1234.5],
  ['10.50', 10.5],
  ['0.500', 0.5],
  ['1,234.56', 1234.56],
  ['− R$ 10,00', -10],
  [',5', 0.5],
  ['1,234,567', null],
  ['12 reais', null],
  ['', null],
])('reads %j as %j', (texto, valor) => expect(lerDinheiro(texto)).toBe(valor));

// Two numbers are ambiguous, and a percentage or "mil" changes what the number means, so these
// give null.
it.each([
  ['350 reais', 350],
  ['Total: R$ 1.350,40.', 1350.4],
  ['2 x 150,00', null],
  ['2,5 mil reais', null],
  ['10%', null],
  ['a combinar', null],
])('finds in %j the amount %j', (texto, valor) => expect(acharDinheiro(texto)).toBe(valor));

// From the back end, "1.234" has a decimal point and rounds to 1,23. Typed, it is 1234.
it.each([
  ['1234,5', 'R$\u00a01.234,50'],
  ['1.234', 'R$\u00a01,23'],
  [0, 'R$\u00a00,00'],
  [null, '--'],
  ['', '--'],
  ['a combinar', '--'],
])('writes %j as %j, which is never a zero that did not come', (valor, texto) =>
  expect(formatarDinheiro(valor)).toBe(texto),
);
