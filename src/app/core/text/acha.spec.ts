import { acha } from './acha';
import type { Texto } from './texto';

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
