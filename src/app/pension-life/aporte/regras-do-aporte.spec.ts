/*
 * Checks the limits of an amount and the payment window at their edges, where a changed comparison
 * or a day too many would show.
 */
import { dayjs } from '#core/text/dayjs';
import { FORMAS_MULTIFUNDOS, erroDoValor, prazoDoPagamento } from './regras-do-aporte';

describe('the rules of a contribution', () => {
  it.each([
    [99.99, 100, /pelo menos R\$\s100,00/],
    [100, 100, /^$/],
    [10_000, 100, /^$/],
    [10_000.01, 100, /até R\$\s10\.000,00/],
    [0, 0, /pelo menos/],
  ])('judges %d reais against a minimum of %d', (valor, minimo, erro) => {
    expect(erroDoValor(valor, minimo, 10_000)).toMatch(erro);
  });

  it('takes a slip from tomorrow and a debit from the tenth day, both up to the thirtieth', () => {
    const dias = FORMAS_MULTIFUNDOS.map((forma) => prazoDoPagamento(forma)).map(({ min, max }) =>
      [min, max].map((dia) => dia.diff(dayjs().startOf('day'), 'day')),
    );

    // The first days are `dataMinima` plus one: 0 gives 1 and 9 gives 10.
    expect(dias).toEqual([
      [1, 30],
      [10, 30],
    ]);
  });
});
