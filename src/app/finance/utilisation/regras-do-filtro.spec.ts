import { lerPeriodo, requisicaoDoFiltro, semRepetidas } from './regras-do-filtro';
import type { HistoricoUtilizacaoGuia } from './utilizacao';

it.each([
  ['03/2024', 2024, 3],
  ['2024', 2024, 0],
  [null, 0, 0],
])('asks for the period %s as year %i and month %i', (texto, ano, mes) => {
  expect(requisicaoDoFiltro({ periodo: lerPeriodo(texto) }, '1', 1)).toMatchObject({ ano, mes });
});

it('shows a repeated guide once, but each of its days and all that have no number', () => {
  const guias = [
    ['1', 10, '2024-03-01'],
    ['1', 10, '2024-03-01'],
    ['1', 20, '2024-03-01'],
    ['1', 10, '2024-03-08'],
    ['', 10, '2024-03-01'],
    ['', 10, '2024-03-01'],
  ].map(([numeroGuia, valorGuia, dataAtendimento]) => ({ numeroGuia, valorGuia, dataAtendimento }));
  expect(semRepetidas(guias as HistoricoUtilizacaoGuia[])).toEqual(guias.slice(1));
});
