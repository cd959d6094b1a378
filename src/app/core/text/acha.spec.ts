/*
 * Checks the plain search of given texts, and the search of a list that may shorten words and
 * returns the term that matched.
 */
import { acha, acharCoisas } from './acha';
import type { Texto } from './texto';

// Blanks between words stay, so "ana" is not found across "Carla Nascimento". "?! " folds to
// nothing and therefore matches, while "+1" is no part of "+351".
it.each<[busca: string, achado: boolean, ...textos: Texto[]]>([
  ['radiografia torax', true, 'Radiografia do tórax'],
  [' TORAX  radio ', true, 'Radiografia do tórax'],
  ['radiografia joelho', false, 'Radiografia do tórax'],
  ['antonio 204', true, 'Antônio Pereira', 20481],
  ['tsh hormonio', true, 'T.S.H. (Hormônio)'],
  ['t.s.h', true, 'T.S.H. (Hormônio)'],
  ['raio-x', true, 'Raio X'],
  ['pre-parto', true, 'Pré-parto'],
  ['davila', true, "D'Ávila"],
  ['ana', false, 'Carla Nascimento'],
  ['+1', false, 'Portugal +351'],
  ['+', false, 'Portugal'],
  ['?! ', true, 'Portugal'],
  ['x', false, null, undefined],
])('"%s": %s', (busca, achado, ...textos) => expect(acha(busca, ...textos)).toBe(achado));

// "pediatra" may shrink to five letters and already matches at "pediatr". "gastroenterologista"
// has 19 letters and stops at nine, "gastroent", so "Gastrite" is not found. "b123" contains
// digits and is never shortened to "b12".
it.each<[busca: string, termo: string, ...achadas: string[]]>([
  ['pediatria', 'pediatria', 'Pediatria'],
  ['pediatra', 'pediatr', 'Pediatria'],
  ['exames do sangue', 'exame sangue', 'Exame: sangue'],
  ['raio-x de crânios', 'raio x crânio', 'Raio X do crânio'],
  ['gastroenterologista', 'gastroenterologista'],
  ['exame b123', 'exame b123'],
  ['xyz', 'xyz'],
  ['nas', 'nas'],
])('"%s" is found in a list of things by "%s"', (busca, termo, ...achadas) => {
  const lista = ['Pediatria', 'Exame: sangue', 'Raio X do crânio', 'Gastrite', 'Vitamina B12'];
  expect(acharCoisas(busca, lista, (nome) => [nome])).toEqual({ achadas, termo });
});
