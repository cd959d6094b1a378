/*
 * Checks that completing a colour twice changes nothing more, and that unreadable colours are
 * changed.
 */
import { corLegivel, normalizarCor } from './cor';

it.each([
  ['29313D', '#29313D'],
  ['#29313D', '#29313D'],
  ['fff', '#fff'],
  ['white', 'white'],
  ['rgb(0 0 0)', 'rgb(0 0 0)'],
])('writes %s as %s, however often', (cor, escrita) => {
  expect(normalizarCor(normalizarCor(cor))).toBe(escrita);
});

// The background decides the direction: `#50CB8B` gets darker on a light one, `#222222` lighter on
// a dark one.
it.each([
  ['#11603F', '#D9F2E4', '#11603F'],
  ['#50CB8B', '#F2FAF7', 'rgb(48 122 83)'],
  ['#222222', '#29313D', 'rgb(156 156 156)'],
  ['white', '#F2FAF7', 'white'],
])('makes %s readable on %s', (cor, fundo, legivel) => {
  expect(corLegivel(cor, fundo)).toBe(legivel);
});
