import { newChartElementId } from './new-chart-element-id';

it('never gives out an id twice', () => {
  const draws = [35, 35, 36 ** 4 - 1];
  vi.spyOn(Math, 'random').mockImplementation(() => draws.shift()! / 36 ** 4);
  expect([newChartElementId(), newChartElementId()]).toEqual(['a000z', 'azzzz']);
});
