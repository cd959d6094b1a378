/*
 * Runs passaNoFiltro() over a table of cases against one consultation; each row gives a
 * description, a search text, a filter and the expected answer.
 */
import { type FiltroTeleconsulta, passaNoFiltro } from './filtro-teleconsulta';

const consulta = {
  guia: '20481',
  nome: 'Antônio Lima',
  situacao: '999',
  datas: ['2024-01-31T10:00:00', '2024-02-05T09:00:00'],
};
/**
 * Lies wholly between the consultation's two dates, 31 January and 5 February. A check of the span
 * from the earliest to the latest date would let it pass; a check of each date doesn't.
 */
const fevereiro: FiltroTeleconsulta = {
  periodo: { dataInicio: '2024-02-01', dataFim: '2024-02-04' },
};
const marco: FiltroTeleconsulta = { periodo: { dataInicio: '2024-03-01', dataFim: '2024-03-10' } };

it.each<[string, string, FiltroTeleconsulta, boolean]>([
  [
    'the last day of a period',
    '',
    { periodo: { dataInicio: '2024-01-01', dataFim: '2024-01-31' } },
    true,
  ],
  ['another period', '', marco, false],
  ['a name without its accent', 'antonio', {}, true],
  ['a name, in another period', 'LIMA', marco, false],
  ['a period between its two days', '', fevereiro, false],
  ['a part of the guide', '048', {}, true],
  ['another name', 'Rui', {}, false],
  ["one of a situation's codes", '', { situacoes: [{ nome: '', valor: ['998', '999'] }] }, true],
  ['another situation', '', { situacoes: [{ nome: '', valor: ['9'] }] }, false],
])('by %s', (_, termo, filtro, passa) => {
  expect(passaNoFiltro(consulta, termo, filtro)).toBe(passa);
});
