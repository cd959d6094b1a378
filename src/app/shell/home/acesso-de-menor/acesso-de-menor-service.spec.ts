import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { AcessoDeMenorService } from './acesso-de-menor-service';

function preparar({ maior = false, ligada = true } = {}) {
  const presentModal = vi.fn<(props: ModalProps) => Promise<HTMLIonModalElement>>(() =>
    Promise.resolve(document.createElement('ion-modal')),
  );
  const encerrar = vi.fn(() => Promise.resolve());
  const usuario = { cpf: '1', dataNascimento: '01/02/2011' };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      {
        provide: AuthService,
        useValue: { currentUserValue: { token: 'x', usuario }, idadeValida: () => maior },
      },
      {
        provide: ConfiguracaoService,
        useValue: { chaveLigada: () => of(ligada) },
      },
      { provide: EncerramentoService, useValue: { encerrar } },
      { provide: ModalService, useValue: { presentModal } },
    ],
  });
  const verificar = async (resposta?: unknown) => {
    const fim = TestBed.inject(AcessoDeMenorService).verificar();
    await Promise.resolve().then(() => Promise.resolve());
    const pedidos = TestBed.inject(HttpTestingController).match(() => true);
    for (const pedido of pedidos) {
      if (resposta === undefined) pedido.flush(null, { status: 500, statusText: '' });
      else pedido.flush({ data: resposta });
    }
    await fim;
  };
  return { presentModal, encerrar, verificar };
}

it.each([
  ['a minor whose guardian has said so', {}, true, 1],
  ['a minor of whom a record says so', {}, { bloquearAcesso: true }, 1],
  ['no other minor', {}, false, 0],
  ['no minor of whom a record says the opposite', {}, { bloquearAcesso: false }, 0],
  ['no minor of whom a text says it', {}, 'false', 0],
  ['nobody when that is not known', {}, undefined, 0],
  ['no adult', { maior: true }, true, 0],
  ['nobody where guardians have no say', { ligada: false }, true, 0],
])('keeps out %s', async (_, situacao, resposta, avisos) => {
  const { presentModal, verificar } = preparar(situacao);
  await verificar(resposta);
  expect(presentModal).toHaveBeenCalledTimes(avisos);
});

it('has no way past the notice, even when the log-out fails', async () => {
  const { presentModal, encerrar, verificar } = preparar();
  await verificar(true);
  const sair = () => presentModal.mock.lastCall?.[0].actions?.[0].callback?.();
  encerrar.mockReturnValueOnce(Promise.reject(new Error('offline')));
  sair();
  await vi.waitUntil(() => presentModal.mock.calls.length === 2);
  sair();
  await vi.waitUntil(() => encerrar.mock.calls.length === 2);
  expect(presentModal).toHaveBeenCalledTimes(2);
});
