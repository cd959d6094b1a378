/*
 * Checks scores at the band limits: a limit itself belongs to the lower band.
 */
import { getGradient } from './faixas';

it.each([
  [679.5, 'verde-turquesa'],
  [679, 'verde'],
  [609, 'verde-limao'],
  [480, 'laranja'],
  [479, 'vermelho'],
  [undefined, 'vermelho'],
])('puts the score %s into the band %s', (score, faixa) => {
  expect(getGradient(score)).toBe(faixa);
});
