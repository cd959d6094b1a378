/*
 * Pins down how a CPF is read, written and checked.
 */
import { cpfValido, digitosCpf, formatarCpf } from './cpf';

it.each([
  ['CPF: 123.456.789-09', '12345678909'],
  [' 123 456 789 09\n', '12345678909'],
  ['123.4', '1234'],
  [null, ''],
])('takes the digits of %j', (texto, cpf) => expect(digitosCpf(texto)).toBe(cpf));

it.each([
  ['12345678909', '123.456.789-09'],
  [1234567890, '012.345.678-90'],
  ['***.456.789-**', '***.456.789-**'],
  ['11222333000181', '11222333000181'],
  [undefined, ''],
])('shows %j as %j', (valor, texto) => expect(formatarCpf(valor)).toBe(texto));

// The weighted sum of 123456789 is 210, which leaves 1 over 11, so the first check digit is 0 and
// "12345678910" fails there. "111.111.111-11" would pass both sums.
it.each([
  ['123.456.789-09', true],
  ['12345678910', false],
  ['111.111.111-11', false],
  ['1234567890', false],
])('%s: valid is %s', (cpf, valido) => expect(cpfValido(cpf)).toBe(valido));
