import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ContaBancariaStoreService } from './conta-bancaria-store-service';

it('finds the account that another tab has saved once it is in view again', async () => {
  environment.tenant = 'singular';
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({ providers: [sessao.provider] });
  sessao.entrar('1');
  const [uma, outra] = [0, 1].map(() =>
    TestBed.runInInjectionContext(() => new ContaBancariaStoreService()),
  );
  await Promise.all([uma.restaurar(), outra.restaurar()]);
  const contas = [{ nomeBanco: 'Norte' } as ContaBancaria];
  uma.set({ identity: 1, contas });
  await uma.emDia();

  document.dispatchEvent(new Event('visibilitychange'));
  await outra.restaurar();
  expect(outra.get()).toEqual({ identity: 1, contas });
});

it.each([
  ['odonto', 'CONTA_BANCARIA_STORE_KEY_DEZEVIZ_#'],
  ['singular', 'CONTA_BANCARIA_STORE_KEY_#'],
])('keeps the accounts of a member of %s beyond the session', async (tenant, chave) => {
  environment.tenant = tenant;
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({ providers: [sessao.provider] });
  const armazenamento = TestBed.inject(ArmazenamentoService);
  const store = TestBed.inject(ContaBancariaStoreService);
  const contas = [{ nomeBanco: 'Banco do Norte' } as ContaBancaria];

  sessao.entrar('1');
  await store.onInitContaBancariaStore();
  store.set({ identity: 1, contas });
  const guardada = [expect.stringContaining(chave)];
  await vi.waitFor(async () => expect(await armazenamento.keys()).toEqual(guardada));

  sessao.sair();
  await armazenamento.clear(['CONTA_BANCARIA_STORE_KEY_']);
  expect(store.get()).toEqual({ identity: 0, contas: [] });

  sessao.entrar('1');
  await store.onInitContaBancariaStore();
  expect(store.get()).toEqual({ identity: 1, contas });
});
