import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import type { ContaBancaria } from '#core/models/conta-bancaria';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ContaBancariaStoreService } from './conta-bancaria-store-service';

it('keeps the account that another tab has saved', async () => {
  environment.tenant = 'singular';
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({ providers: [sessao.provider] });
  sessao.entrar('1');
  const conta = (nomeBanco: string) => ({ nomeBanco, idContaBancaria: 1 }) as ContaBancaria;
  const [uma, outra] = [0, 1].map(() =>
    TestBed.runInInjectionContext(() => new ContaBancariaStoreService()),
  );
  await Promise.all([uma.restaurar(), outra.restaurar()]);
  uma.set({ identity: 1, contas: [conta('Norte')] });
  outra.set({ identity: 1, contas: [conta('Sul')] });
  await vi.waitFor(() =>
    expect(outra.get()).toMatchObject({
      identity: 2,
      contas: [
        { nomeBanco: 'Sul', idContaBancaria: 1 },
        { nomeBanco: 'Norte', idContaBancaria: 2 },
      ],
    }),
  );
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
