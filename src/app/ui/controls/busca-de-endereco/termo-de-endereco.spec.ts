/*
 * Checks that eight digits become a hyphenated postcode, while seven digits and street addresses
 * stay unchanged.
 */
import { termoDeEndereco } from './termo-de-endereco';

it.each([
  ['01304001', '01304-001'],
  ['CEP: 01.304-001 ', '01304-001'],
  ['0130400', '0130400'],
  ['Rua Augusta 1500, ap 1204', 'Rua Augusta 1500, ap 1204'],
])('searches "%s" as "%s"', (texto, termo) => {
  expect(termoDeEndereco(texto)).toBe(termo);
});
