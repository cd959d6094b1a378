import { TestBed } from '@angular/core/testing';

import type { ContaBancaria } from '#core/models/conta-bancaria';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ContaBancariaService } from './conta-bancaria-service';

it('numbers accounts without using an id again, and finds them by holder and kind', () => {
  TestBed.configureTestingModule({ providers: [sessaoDeTeste().provider] });
  const service = TestBed.inject(ContaBancariaService);
  const conta = (cpfTitular: string, tipoContaBancaria: 1 | 2 | '1') =>
    service.postContaBancaria({ cpfTitular, tipoContaBancaria } as ContaBancaria);
  const ids = (filtro?: Parameters<ContaBancariaService['getContasBancarias']>[0]) =>
    service.getContasBancarias(filtro).map(({ idContaBancaria }) => idContaBancaria);

  conta('1', 1);
  service.deleteContaBancaria(conta('1', 2));
  conta('1', 2);
  conta('2', 1);
  // Some product lines give the kind of account as a text.
  conta('1', '1');

  expect(ids()).toEqual([1, 3, 4, 5]);
  expect(ids({ titulares: ['1'] })).toEqual([1, 3, 5]);
  expect(ids({ titulares: ['1'], tiposContaBancaria: [1] })).toEqual([1, 5]);
});
