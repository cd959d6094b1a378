/*
 * Runs the window queue through one long scenario with three queued windows and checks after each
 * change which have been shown. The signals visivel and emUso stand for the home, paginaPedida for
 * a requested page and aberta for a foreign window on top. The steps build on each other: 'três'
 * stays queued through every obstacle until the end.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { ModalController } from '#core/overlays/modal-controller';
import { ModalService } from '#core/overlays/modal-service';
import { HomeService } from '../home-service';
import { JanelasDaHomeService } from './janelas-da-home-service';

it('opens windows one after the other, over nobody else, and only over a home that nobody uses yet', async () => {
  const visivel = signal(true);
  const emUso = signal(false);
  const paginaPedida = { aCaminho: false };
  const preparar = vi.fn(() => Promise.resolve());
  let aberta: { onDidDismiss: () => Promise<unknown> } | undefined;
  TestBed.configureTestingModule({
    providers: [
      JanelasDaHomeService,
      { provide: HomeService, useValue: { visivel, emUso } },
      { provide: PaginaPedida, useValue: paginaPedida },
      { provide: ModalService, useValue: { preparar } },
      { provide: ModalController, useValue: { getTop: () => Promise.resolve(aberta) } },
    ],
  });
  const janelas = TestBed.inject(JanelasDaHomeService);
  const mostradas: string[] = [];
  const fechar: Record<string, () => void> = {};
  // The window counts as open until the test calls fechar with its name, because the promise
  // resolves only then.
  const janela = (nome: string) => () =>
    new Promise<void>((fechada) => {
      mostradas.push(nome);
      fechar[nome] = fechada;
    });
  // Closing a window takes one round to clear the queue's open flag and a second tick to start the
  // next window, so a single round would check too early.
  const passar = async () => {
    TestBed.tick();
    await new Promise((pronto) => setTimeout(pronto));
    TestBed.tick();
    await new Promise((pronto) => setTimeout(pronto));
  };

  const alheia = new Promise<void>((fechada) => (fechar['alheia'] = fechada));
  aberta = { onDidDismiss: () => alheia };
  janelas.abrir(janela('um'));
  janelas.abrir(janela('dois'));
  janelas.abrir(janela('três'));
  await passar();
  expect(mostradas).toEqual([]);
  expect(await janelas.estaLivre()).toBe(false);

  aberta = undefined;
  fechar['alheia']();
  await passar();
  expect(mostradas).toEqual(['um']);

  fechar['um']();
  await passar();
  expect(mostradas).toEqual(['um', 'dois']);

  // Hide the home before closing 'dois', or 'três' would open next.
  visivel.set(false);
  fechar['dois']();
  await passar();
  expect(mostradas).toEqual(['um', 'dois']);

  // A page that a message asks for is about to open.
  paginaPedida.aCaminho = true;
  visivel.set(true);
  await passar();
  expect(mostradas).toEqual(['um', 'dois']);
  visivel.set(false);
  paginaPedida.aCaminho = false;

  // A message asks for a page while the code of the window is loading.
  preparar.mockImplementationOnce(async () => void (paginaPedida.aCaminho = true));
  visivel.set(true);
  await passar();
  expect(mostradas).toEqual(['um', 'dois']);
  visivel.set(false);
  paginaPedida.aCaminho = false;

  emUso.set(true);
  visivel.set(true);
  await passar();
  expect(mostradas).toEqual(['um', 'dois']);

  emUso.set(false);
  await passar();
  expect(mostradas).toEqual(['um', 'dois', 'três']);
  fechar['três']();
  await passar();
  expect(await janelas.estaLivre()).toBe(true);
});
