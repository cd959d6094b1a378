import { dayjs } from '#core/text/dayjs';
import { PeriodoHelper } from './periodo-helper';

describe('PeriodoHelper', () => {
  beforeEach(() => vi.setSystemTime(new Date(2024, 2, 10, 15)));
  afterEach(() => vi.useRealTimers());

  const proprio = (de: string, ate: string) => ({
    periodo_inicial: dayjs(de),
    periodo_final: dayjs(ate),
  });

  it.each([
    ['hoje' as const, 1, 'HOJE', '10/03/2024', '11/03/2024'],
    ['semanal' as const, 7, '4/MAR', '03/03/2024', '11/03/2024'],
    ['mensal' as const, 30, '10/FEV', '09/02/2024', '11/03/2024'],
    [proprio('2024-03-01T15:00', '2024-03-05T00:00'), 5, '1/MAR', '29/02/2024', '06/03/2024'],
    [proprio('2024-03-05', '2024-03-05'), 1, '5/MAR', '04/03/2024', '06/03/2024'],
  ])('lays out the days of %j', (tipo, ...esperado) => {
    const periodo = PeriodoHelper.de(tipo);
    const [{ name }] = periodo.getValues();
    expect([
      periodo.getPeriodo(),
      name,
      periodo.getFirstToBusca(),
      periodo.getLastToBusca(),
    ]).toEqual(esperado);
  });

  it('counts a zero as written, and drops other days', () => {
    const periodo = PeriodoHelper.de(proprio('2024-02-29', '2024-03-02'), 'DD/MM/YYYY');
    periodo.setValue('29/02/2024', 0);
    periodo.setValue('28/02/2024', 9);
    periodo.setValueBydataISO('2024-03-02T22:30:00', 4);
    expect(periodo.getValues().map(({ value, extra }) => [value, extra.alterado])).toEqual([
      [0, true],
      [0, false],
      [4, true],
    ]);
  });
});
