/*
 * Runs `FolhaService` against a fake modal controller. Its sheets record when they are presented,
 * and close at once with their own component as the value, so the result of `abrir` tells which
 * sheet was opened.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';

import { ModalController } from '#core/overlays/modal-controller';
import { lugar } from '#core/state/ainda-aqui';
import { FolhaService } from './folha-service';

@Component({ selector: 'app-filtros', template: '' })
class Filtros {}

@Component({ selector: 'app-ajuda', template: '' })
class Ajuda {}

it('opens a sheet only on the page where it was tapped, and keeps back none of another page', async () => {
  let onde = '/autorizacoes';
  // Makes the test decide which page is current: assigning `onde` is the navigation.
  lugar.atual = () => onde;
  const abertas: Type<unknown>[] = [];
  const criarFolha = async ({ component }: { component: Type<unknown> }) => ({
    onWillDismiss: () => Promise.resolve({ data: component }),
    present: async () => void abertas.push(component),
    remove: vi.fn(),
  });
  const backButton = { subscribeWithPriority: () => ({ unsubscribe: vi.fn() }) };
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalController, useValue: { criarFolha } },
      { provide: Platform, useValue: { backButton } },
    ],
  });
  const folhas = TestBed.inject(FolhaService);
  // Will hold the resolver of the first sheet's loading, which stays pending until the test calls
  // it.
  let chegar: (codigo: typeof Filtros) => void = () => {};
  const filtros = folhas.abrir(
    () => new Promise<typeof Filtros>((pronto) => (chegar = pronto)),
    {},
  );
  const abrirAjuda = () => folhas.abrir(() => Promise.resolve(Ajuda), {});
  // The first sheet is still loading on the same page, so this tap is ignored.
  expect(await abrirAjuda()).toBeUndefined();

  onde = '/home';
  // Its page was left, so the pending sheet no longer blocks others.
  expect(await abrirAjuda()).toBe(Ajuda);
  // The late code arrives now. Its modal is created, but removed without being presented.
  chegar(Filtros);
  expect(await filtros).toBeUndefined();
  expect(abertas).toEqual([Ajuda]);
});
