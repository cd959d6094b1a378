import { TestBed } from '@angular/core/testing';

import { ModalController } from '#core/overlays/modal-controller';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { escolherBeneficiario } from './escolher-beneficiario';

it.each([
  ['shows the family to the member who asked', false, { planos: [] }],
  ['shows it to nobody who logs in while the window loads', true, undefined],
])('%s', async (_, saiu, escolha) => {
  const present = vi.fn();
  const create = async () => ({
    onWillDismiss: () => Promise.resolve({ data: { state: escolha } }),
    present,
    remove: vi.fn(),
  });
  TestBed.configureTestingModule({
    providers: [{ provide: ModalController, useValue: { create } }],
  });
  const resposta = TestBed.runInInjectionContext(escolherBeneficiario)({});
  if (saiu) TestBed.inject(FimDeSessao).encerrar();
  expect(await resposta).toEqual(escolha);
  expect(present).toHaveBeenCalledTimes(saiu ? 0 : 1);
});
