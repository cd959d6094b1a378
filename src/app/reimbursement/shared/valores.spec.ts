import { FormControl } from '@angular/forms';

import { dayjs } from '#core/text/dayjs';
import { somar, valorOuZero } from '#core/text/dinheiro';
import { ultimoAnoValidator, valorValidator } from './campos';
import { pagamentoDe } from './pagamento/pagamento';
import { prestadorDe } from './prestador/prestador';
import type { Reembolso } from './reembolso';
import { valorDecimal } from './valores';

describe('amounts and dates of a request', () => {
  it.each([
    ['1.234,50', '1234.5'],
    ['200,00', '200'],
    ['0,01', '0.01'],
  ])('sends %s as %s', (digitado, enviado) => expect(valorDecimal(digitado)).toBe(enviado));

  it('adds what the back end sends in any of its forms, to the cent', () => {
    expect(somar([0.1, '0.2', '1.000,05', null].map(valorOuZero))).toBe(1000.35);
  });

  it.each([
    ['0,00', false],
    ['0,01', true],
    ['500,00', true],
    ['500,01', false],
  ])('with a maximum of 500, %s is valid: %s', (valor, valido) => {
    expect(
      new FormControl(
        valor,
        valorValidator(() => 500),
      ).valid,
    ).toBe(valido);
  });

  it.each([
    [0, false],
    [1, true],
  ])('a year ago plus %i days is valid: %s', (dias, valido) => {
    expect(
      new FormControl(dayjs().subtract(1, 'year').add(dias, 'day'), ultimoAnoValidator).valid,
    ).toBe(valido);
  });
});

describe('what an earlier request fills in', () => {
  it.each([
    ['1234567', '01234-567'],
    ['0', null],
    [undefined, null],
  ])('the postcode %s becomes %s', (cep, esperado) => {
    const anterior = { analiseExecutante: { prestador: { cep } } } as Reembolso;
    expect(prestadorDe(anterior).cepPrestador).toBe(esperado);
  });

  it("takes 0 for a missing number, but not as the account's digit", () => {
    const contaBancaria = {
      banco: '341',
      nomeBanco: 'Serra',
      agencia: '0',
      conta: '12',
      digitoConta: '0',
    };
    const { conta } = pagamentoDe({
      favorecido: { dadosPagamento: { contaBancaria } },
    } as Reembolso);
    expect(conta).toMatchObject({ numeroAgencia: undefined, numeroConta: '12', digitoConta: '0' });
  });
});
