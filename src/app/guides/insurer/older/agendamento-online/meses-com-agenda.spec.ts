/*
 * Checks that both helpers skip December 2025, which has no free day, and give undefined beyond
 * the first and last months.
 */
import { diaNoMesAnterior, diaNoMesPosterior } from './meses-com-agenda';

const dias = ['2025-11-03', '2025-11-28', '2026-01-05', '2026-01-09'];

it.each([
  ['2025-11-03', undefined, '2026-01-05'],
  ['2026-01-09', '2025-11-28', undefined],
])('leads from %s over months without a free day', (dia, anterior, posterior) => {
  expect([diaNoMesAnterior(dias, dia), diaNoMesPosterior(dias, dia)]).toEqual([
    anterior,
    posterior,
  ]);
});
