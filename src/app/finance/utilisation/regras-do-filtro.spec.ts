import { lerPeriodo, requisicaoDoFiltro, semRepetidas } from './regras-do-filtro';
import type { HistoricoUtilizacaoGuia } from './utilizacao';

it.each([
  ['03/2024', 2024, 3],
  ['2024', 2024, 0],
  [null, 0, 0],
])('asks for the period %s as year %i and month %i', (texto, ano, mes) => {
  expect(requisicaoDoFiltro({ periodo: lerPeriodo(texto) }, '1', 1)).toMatchObject({ ano, mes });
});

it('shows a repeated guide once, but the same number with another amount again', () => {
  const guias = [10, 10, 20].map((valorGuia) => ({
    numeroGuia: '1',
    codigoPrestador: '2',
    valorGuia,
  }));
  expect(semRepetidas(guias as HistoricoUtilizacaoGuia[])).toEqual(guias.slice(1));
});
