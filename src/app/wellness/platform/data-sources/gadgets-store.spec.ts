/*
 * Checks that the stored connection belongs to one member: it is saved for member 1, stays hidden
 * from member 2 and is back when member 1 returns.
 */
import { TestBed } from '@angular/core/testing';

import { sessaoDeTeste } from '#test/sessao-de-teste';
import { EncerramentoService } from '#core/session/encerramento-service';
import { AuthService } from '#core/session/auth-service';
import { GadgetsStore } from './gadgets-store';

it("keeps a phone's own health data connected for its member, through the end of a session", async () => {
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({ providers: [sessao.provider] });
  // Logging out here just ends the test session.
  Object.assign(TestBed.inject(AuthService), { logout: async () => sessao.sair() });
  const store = TestBed.inject(GadgetsStore);
  const servico = async () => {
    // Restores first, so that the answer reflects what was stored for the current member.
    await store.restaurar();
    return store.getSnapshot().servicoApple.conexao?.servico;
  };
  sessao.entrar('1');
  const { servicoApple } = store.getSnapshot();
  const conexao = { id: '', links: [], servico: 'apple', configuracaoConexao: {} };
  store.setState({ servicoApple: { ...servicoApple, conexao } });
  store.manter();
  // `manter` returns nothing to wait for, so the test awaits `emDia` before the session ends.
  await store.emDia();

  await TestBed.inject(EncerramentoService).sair();
  sessao.entrar('2');
  expect(await servico()).toBeUndefined();
  await TestBed.inject(EncerramentoService).sair();
  sessao.entrar('1');
  expect(await servico()).toBe('apple');
});
