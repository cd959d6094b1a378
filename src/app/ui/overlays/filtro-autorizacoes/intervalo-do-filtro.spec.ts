/*
 * Checks the range rules with days counted back from today, so that the cases don't depend on the
 * date of the run.
 */
import { hoje, somarDias } from '#core/text/dia';
import { falhaDoIntervalo, limiteDoFim } from './intervalo-do-filtro';

/**
 * Negative counts lie ahead: `ha(-1)` is tomorrow.
 */
const ha = (dias: number | null) => (dias === null ? null : somarDias(hoje(), -dias));

it.each([
  [null, null, undefined],
  [40, 9, undefined],
  [3, 3, undefined],
  [3, null, 'Preencha o Período'],
  [3, 4, 'O início do período'],
  [3, -1, 'A data de fim'],
  [40, 8, 'O intervalo de dias'],
])('judges the range from %s to %s days ago', (inicio, fim, falha) => {
  // Compares only as many characters as the expected text has. If undefined is expected, there
  // must be no message at all.
  expect(falhaDoIntervalo(ha(inicio), ha(fim))?.slice(0, falha?.length)).toBe(falha);
});

it('lets the range of a list of appointments end ahead, but not far', () => {
  // From 3 days ago to 28 days ahead makes 31 days, the longest valid range.
  expect(falhaDoIntervalo(ha(3), ha(-28), true)).toBeUndefined();
  expect(falhaDoIntervalo(ha(3), ha(-29), true)).toContain('31 dias');
});

it.each([
  [10, 0],
  [60, 30],
])('ends a range from %i days ago at most %i days ago', (inicio, fim) => {
  expect(limiteDoFim(somarDias(hoje(), -inicio))).toBe(ha(fim));
});
