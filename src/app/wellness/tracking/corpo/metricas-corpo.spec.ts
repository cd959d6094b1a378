import type { DetalhesBodyService } from '../../shared/body/detalhes-body-service';
import type { ItemPeriodo } from '../../shared/charts/periodo-helper';
import { criarMetricasCorpo } from './metricas-corpo';

it.each([
  ['Peso', [78, 0, 79.2], [77, 78, 79, 80]],
  ['Peso', [64, 101], [60, 70, 80, 90, 100, 110]],
  ['Triglicerídeos', [612], [610, 620]],
  ['Pressão arterial', [118, 122], undefined],
  ['Peso', [0, 0], undefined],
])('draws "%s" of %j over %j', (titulo, valores, marcas) => {
  const metrica = criarMetricasCorpo({} as DetalhesBodyService)
    .flat()
    .find((uma) => uma.titulo === titulo);
  expect(metrica?.marcasDe(valores.map((value) => ({ value }) as ItemPeriodo))).toEqual(marcas);
});
