/*
 * Checks the space left of a chart of 360 by 223 when axes, titles or a legend take their share.
 * Fractions are cut: a y axis 17.5 wide leaves 360 - 40 - 5 - 17.5 = 297.5, so 297. A legend
 * beside it takes its twelfths before the margins come off: 360 * 10 / 12 - 40 = 260.
 */
import { type PlotAreaOptions, plotArea } from './plot-area';

it.each<[string, Partial<PlotAreaOptions>, [number, number, number]]>([
  ['its margins', {}, [320, 203, 20]],
  ['axes', { xAxis: true, yAxis: true, xAxisHeight: 23, yAxisWidth: 17.5 }, [297, 175, 47]],
  [
    'axes with titles',
    { xAxis: true, yAxis: true, xAxisLabel: true, yAxisLabel: true },
    [285, 168, 60],
  ],
  ['a legend beside it', { legend: true }, [260, 203, 20]],
  ['a scale beside it', { legend: true, legendType: 'linear' }, [290, 203, 20]],
  ['a legend below it', { legend: true, legendPosition: 'below' }, [320, 203, 20]],
  ['no room at all', { width: 20, height: 0 }, [0, 0, 20]],
])('leaves a chart with %s the rest', (_, options, [width, height, xOffset]) => {
  const chart = { width: 360, height: 223, margin: [10, 20, 10, 20] as const };
  expect(plotArea({ ...chart, ...options })).toEqual({ width, height, xOffset });
});
