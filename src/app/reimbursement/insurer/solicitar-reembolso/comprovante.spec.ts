import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { Comprovante } from './comprovante';

describe('Comprovante', () => {
  function comReceitaSaude() {
    const documento = signal('39053344705');
    const comprovante = TestBed.runInInjectionContext(() => new Comprovante(documento));
    TestBed.tick();
    comprovante.campos.tipoAnexo.setValue('S');
    comprovante.grupo.patchValue({
      numeroNotaFiscal: '000123',
      notaFiscal: [{ nome: 'recibo.pdf' }],
    });
    return { comprovante, documento };
  }

  it("keeps the leading zeros of a health receipt's number", () => {
    expect(comReceitaSaude().comprovante.corpo()).toMatchObject({
      numeroNotaFiscal: '000123',
      notasFiscais: [{ codigo: '16' }],
    });
  });

  it.each([
    ['E', '123'],
    ['R', undefined],
  ] as const)(
    'changed to %s, drops the file and sends the number as %s',
    (tipo, numeroNotaFiscal) => {
      const { comprovante } = comReceitaSaude();
      comprovante.campos.tipoAnexo.setValue(tipo);
      expect(comprovante.corpo()).toMatchObject({ numeroNotaFiscal, notasFiscais: [] });
    },
  );

  it("becomes an invoice for a company, without the other provider's file", () => {
    const { comprovante, documento } = comReceitaSaude();
    documento.set('11222333000181');
    TestBed.tick();
    expect(comprovante.corpo()).toMatchObject({ indTipoComprovante: 'E', notasFiscais: [] });
  });
});
