/*
 * Checks where a long text is cut. A blank at position 0 doesn't count, or " palavra" would shrink
 * to "..." alone.
 */
import { cortarTexto } from './cortar-texto';

it.each([
  ['um texto curto', 14, 'um texto curto'],
  ['um texto maior', 13, 'um texto...'],
  [' palavra', 7, ' palavr...'],
  ['palavracomprida', 7, 'palavra...'],
  [null, 7, ''],
])('cuts %j to %d', (texto, limite, cortado) => {
  expect(cortarTexto(texto, limite)).toBe(cortado);
});
