import { TestBed } from '@angular/core/testing';

import { LocalStorageService } from '#core/storage/local-storage-service';
import { NovaContaBancariaStore } from './nova-conta-bancaria-store';

it.each<[string, (store: NovaContaBancariaStore) => void, string | undefined]>([
  ['takes what was left', () => undefined, 'Ana'],
  [
    'keeps what a form says first',
    (store) => store.setProp('titular', { nome: 'Bia', cpf: '2' }),
    'Bia',
  ],
])('%s', async (_, preencher, esperado) => {
  const leitura = Promise.resolve(JSON.stringify({ titular: { nome: 'Ana', cpf: '1' } }));
  const protegido = { getItem: () => leitura, setItem: vi.fn() };
  TestBed.configureTestingModule({
    providers: [{ provide: LocalStorageService, useValue: protegido }],
  });
  const store = TestBed.inject(NovaContaBancariaStore);
  preencher(store);
  await leitura;
  expect(store.getProp('titular')?.nome).toBe(esperado);

  await store.clear();
  expect(store.getProp('titular')).toBeNull();
  expect(protegido.setItem.mock.lastCall?.[1]).toContain('"titular":null');
});
