import { type Codigo, mesmoCodigo } from './mesmo-codigo';

it.each<[Codigo | null | undefined, Codigo | null | undefined, boolean]>([
  [7, '7', true],
  ['033', 33, true],
  ['033', '33', false],
  [0, '', false],
  [0, null, false],
  [undefined, undefined, false],
  ['', '', false],
])('takes %j and %j for the same code: %s', (um, outro, mesmo) => {
  expect(mesmoCodigo(um, outro)).toBe(mesmo);
});
