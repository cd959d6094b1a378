/*
 * Checks the mask on addresses with dots, with punctuation and on a text that is no address.
 */
import { setMaskEmail } from './mascarar-email';

it.each([
  ['abcd@efgh.ij.kl', 'a**d@e**h.ij.kl'],
  ['first.last@exemplo.com.br', 'f****.***t@e*****o.com.br'],
  ['a#bc@uo.com', 'a#*c@uo.com'],
  ['sem endereço', 'sem endereço'],
])('shows %s as %s', (email, mascarado) => {
  expect(setMaskEmail(email)).toBe(mascarado);
});
