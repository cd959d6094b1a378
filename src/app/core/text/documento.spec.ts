/*
 * Checks that plain numbers regain lost zeros: up to 11 digits as a CPF, longer ones as a CNPJ.
 */
import { formatarDocumento } from './documento';

it.each([
  ['123456789', '001.234.567-89'],
  ['4512870000150', '04.512.870/0001-50'],
  ['123.456-7', '123.456-7'],
  ['12ABC34501DE35', '12.ABC.345/01DE-35'],
  ['***.456.789-**', '***.456.789-**'],
  [undefined, ''],
])('writes the document %s as "%s"', (documento, texto) =>
  expect(formatarDocumento(documento)).toBe(texto),
);
