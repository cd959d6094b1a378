/*
 * Pins the wording of distances, booking times and addresses.
 */
import { calcularDistancia, dataDe, horaDe, linhasDoLocal } from './formatos';

// From 1 km on the limit is the next multiple of 3: 1250 gives 3 * 416 + 3 = 1251.
it.each([
  [0.9, '1'],
  [1, '3'],
  [2.9, '3'],
  [3, '6'],
  [1250, '1.251'],
])('calls %d km less than %s', (km, limite) => {
  expect(calcularDistancia(km)).toBe(`Menos de ${limite} km`);
});

it("gives day and time of a booking both in the clinic's zone", () => {
  const momento = '2025-03-06T01:30:00Z';
  expect([dataDe(momento), horaDe(momento)]).toEqual(['05/03/2025', '22:30']);
});

it('writes an incomplete address without loose separators', () => {
  expect(linhasDoLocal({ numero: '123', uf: 'SP' })).toEqual(['123', 'SP']);
});
