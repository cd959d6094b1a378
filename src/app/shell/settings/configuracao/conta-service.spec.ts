import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import type { ModalProps } from '#core/models/modal-props';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ContaService } from './conta-service';

const encerrar = vi.fn<(rota?: string, manter?: string[]) => Promise<void>>();
const showModalError = vi.fn();
const avisar = vi.fn();
let http: HttpTestingController;

function preparar(): ContaService {
  const sessao = sessaoDeTeste();
  const presentModal = ({ actions }: ModalProps) => {
    // An impatient member taps twice.
    const confirmar = actions?.find(({ callback }) => callback);
    void confirmar?.callback?.();
    void confirmar?.callback?.();
    return Promise.resolve({});
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      sessao.provider,
      { provide: AvisoService, useValue: { confirmar: avisar } },
      { provide: EncerramentoService, useValue: { encerrar } },
      { provide: ModalService, useValue: { presentModal, showModalError } },
    ],
  });
  sessao.entrar('111');
  http = TestBed.inject(HttpTestingController);
  return TestBed.inject(ContaService);
}

beforeEach(() => void vi.resetAllMocks());

it('logs out once, and keeps what the member finds again', async () => {
  await preparar().logout();
  await vi.waitFor(() => expect(encerrar).toHaveBeenCalledOnce());
  expect(encerrar).toHaveBeenCalledWith(
    '/login',
    expect.arrayContaining(['NOTIFICACAO_STORE_KEY_']),
  );
  expect(showModalError).not.toHaveBeenCalled();
});

it('says when the member is still logged in, who can then try again', async () => {
  encerrar.mockRejectedValue(new Error('sem rede'));
  const conta = preparar();
  await conta.logout();
  await vi.waitFor(() => expect(conta.saindo()).toBe(false));
  expect(showModalError).toHaveBeenCalledOnce();
  await conta.logout();
  await vi.waitFor(() => expect(encerrar).toHaveBeenCalledTimes(2));
});

it.each([
  ['ends the session of a deleted account, and leaves nothing of it', { data: true }, true],
  ['ends nothing when the back end refuses', { hasNotifications: true, mensagem: 'Há boletos.' }],
])('%s', async (_, resposta, excluiu = false) => {
  const conta = preparar();
  const armazenamento = TestBed.inject(ArmazenamentoService);
  const doMembro = TestBed.inject(ArmazenamentoDoMembro);
  await doMembro.set('contas', '111', 'dela');
  await doMembro.set('contas', '222', 'dele');
  await armazenamento.set('BIOMETRIA', true);
  const seguro = TestBed.inject(ArmazenamentoSeguroService);
  await seguro.set('auth_user', 'cpf', '111');
  await conta.onClickExcluirConta();
  http.expectOne(({ url }) => url.endsWith('Login/excluir-conta')).flush(resposta);
  await vi.waitFor(() => expect(conta.saindo()).toBe(false));

  expect(encerrar).toHaveBeenCalledTimes(excluiu ? 1 : 0);
  expect(await armazenamento.get('BIOMETRIA')).toBe(excluiu ? null : true);
  expect(await seguro.get('auth_user', 'cpf')).toBe(excluiu ? null : '111');
  expect(await doMembro.get('contas', '111')).toBe(excluiu ? null : 'dela');
  expect(await doMembro.get('contas', '222')).toBe('dele');
  expect(showModalError.mock.calls).toEqual(excluiu ? [] : [['Há boletos.']]);
  expect(avisar).toHaveBeenCalledTimes(excluiu ? 1 : 0);
});
