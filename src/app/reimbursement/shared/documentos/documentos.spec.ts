/*
 * Checks that a budget made obligatory by a late contract changes the validity of the group but
 * not the files already attached.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import type { SeguradoContrato } from '../reembolso';
import { Documentos } from './documentos';

it('a contract that comes late asks for the budget, and leaves what is attached', () => {
  const contrato = signal<SeguradoContrato | undefined>(undefined);
  // Some answers have the code as a number.
  const anexos = [
    { nome: 'Pedido', tipoAnexo: '1' },
    { nome: 'Orçamento', tipoAnexo: 2 },
  ] as never;
  const documentos = TestBed.runInInjectionContext(() => new Documentos(() => anexos, contrato));
  TestBed.tick();
  documentos.campos()[0].controle.setValue([{ nome: 'pedido.pdf', url: 'a', temporario: true }]);
  expect(documentos.grupo.valid).toBe(true);

  contrato.set({ orcamentoPreviaObrigatorio: 'true' });
  TestBed.tick();
  expect(documentos.obrigatorios().map(({ nome }) => nome)).toEqual(['Orçamento']);
  // The budget's control is still empty, and it now has the required validator.
  expect(documentos.grupo.valid).toBe(false);
  // The empty budget field adds no entry, so the one attached file is all that is sent.
  expect(documentos.enviados(() => '1')).toMatchObject([{ nome: 'pedido.pdf' }]);
});
