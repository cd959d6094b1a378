/*
 * The limit counts trimmed text without the dots, so 16 letters stay whole and 17 become 16 plus
 * "...".
 */
import { shortenLabel } from './shorten-label';

it.each([
  ['exatos dezesseis', undefined, 'exatos dezesseis'],
  ['agora dezessete!!', undefined, 'agora dezessete!...'],
  ['  HOJE  ', 4, 'HOJE'],
  [1.5, 2, '1.5'],
  [undefined, 16, ''],
  [new Date(), 16, ''],
])('prints %j, cut after %s letters, as "%s"', (label, max, printed) => {
  expect(shortenLabel(label, max)).toBe(printed);
});
