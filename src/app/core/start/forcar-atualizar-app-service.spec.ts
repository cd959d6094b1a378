import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import type { ModalProps } from '#core/models/modal-props';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import type { ControleVersaoApp } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ForcarAtualizarAppService } from './forcar-atualizar-app-service';

const modal = { onDidDismiss: () => Promise.resolve({}) };
const obterVersaoApp = vi.fn();
const presentModal = vi.fn<(props: ModalProps) => Promise<typeof modal>>();

function iniciar(
  versao: ControleVersaoApp,
  token?: string,
  documento: object = document,
): ForcarAtualizarAppService {
  presentModal.mockReset().mockResolvedValue(modal);
  obterVersaoApp.mockReset().mockReturnValue(of({ data: versao }));
  TestBed.configureTestingModule({
    providers: [
      { provide: AuthService, useValue: { currentUserValue: { token } } },
      { provide: DOCUMENT, useValue: documento },
      { provide: ModalService, useValue: { presentModal } },
      { provide: ConfiguracaoService, useValue: { obterVersaoApp } },
    ],
  });
  return TestBed.inject(ForcarAtualizarAppService);
}

// The insurer's build is release 788.
it.each<[string, ControleVersaoApp, boolean | undefined]>([
  ['too old: asks, without a way around', { versaoMinima: 790 }, false],
  ['behind the latest: reminds', { ultimaVersao: 800, exibirLembrete: true }, true],
  [
    'behind the latest, not too old: locks nobody out of a browser',
    { versaoMinima: 1, ultimaVersao: 800, exibirLembrete: true },
    true,
  ],
  ['behind, but nobody is to be reminded', { ultimaVersao: 800 }, undefined],
  ['the very oldest allowed', { versaoMinima: 788 }, undefined],
])('%s', async (_, versao, podeFechar) => {
  void iniciar(versao).atualizarApp();
  if (podeFechar === undefined) await new Promise((pronto) => setTimeout(pronto, 20));
  else await vi.waitUntil(() => presentModal.mock.calls.length > 0);

  // The window's code loads when it is needed, which takes longer on a busy machine.
  const esperado = podeFechar === undefined ? [] : [podeFechar];
  await vi.waitFor(() =>
    expect(presentModal.mock.calls.map(([props]) => props.showCloseButton)).toEqual(esperado),
  );
});

it('loads the page anew once, then lets the member in with the version there is', () => {
  const reload = vi.fn();
  const service = iniciar({}, undefined, { location: { reload } });
  service.abrirLoja();
  service.abrirLoja();
  expect(reload).toHaveBeenCalledOnce();

  const bloqueado = vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new DOMException('denied', 'SecurityError');
  });
  service.abrirLoja();
  expect(reload).toHaveBeenCalledOnce();
  bloqueado.mockRestore();
});

it('tells only the start of the app, where nobody is logged in, that it has asked', async () => {
  const versao = { versaoMinima: 790 };

  expect(await iniciar(versao).atualizarApp()).toEqual({ type: 'OK', data: versao });
  expect(TestBed.inject(SnackbarStore).getSnapshot().home).toHaveLength(1);
});

it('asks the back end once for all who want to know at the same time, and the member again only once the window is closed', async () => {
  const service = iniciar({ versaoMinima: 790 });
  let fechar = () => {};
  const fechado = new Promise<object>((pronto) => (fechar = () => pronto({})));
  presentModal.mockResolvedValue({ onDidDismiss: () => fechado });
  await Promise.all([service.atualizarApp(), service.atualizarApp()]);
  expect(obterVersaoApp).toHaveBeenCalledOnce();
  expect(presentModal).toHaveBeenCalledOnce();

  fechar();
  await fechado;
  await service.atualizarApp();
  expect(presentModal).toHaveBeenCalledTimes(2);
});
