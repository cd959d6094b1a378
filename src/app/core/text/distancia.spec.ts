/*
 * Checks that distances are written with at most one decimal, and unreadable ones as nothing.
 */
import { formatarDistancia } from './distancia';

it.each([
  [1.25, '1,3 km'],
  ['1.5', '1,5 km'],
  ['12,5 km', '12,5 km'],
  ['1.234,5 KM', '1.234,5 km'],
  [0, '0 km'],
  ['', ''],
  [null, ''],
  ['perto', ''],
])('reads %s as %s', (enviada, km) => {
  expect(formatarDistancia(enviada)).toBe(km);
});
