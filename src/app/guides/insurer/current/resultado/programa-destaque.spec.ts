/*
 * Covers trimming, whole-code matches, empty input and precedence by order of the codes.
 */
import { programaDe } from './programa-destaque';

it.each([
  ['1, 730', 'ortopedia'],
  ['8017,3810', 'psicologia'],
  ['381', undefined],
  ['', undefined],
])('highlights for the specialties "%s": %s', (codigos, tipo) => {
  expect(programaDe(codigos)?.tipo).toBe(tipo);
});
