/*
 * Checks that a log-out wins over a removal that is still on its way: its late failure must not
 * put the old member's favourite back into the cache. A Subject stands for the request, so the
 * test decides when it fails.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, Subject, of } from 'rxjs';

import { FimDeSessao } from '#core/storage/fim-de-sessao';
import type { Profissional } from '../registros';
import { FavoritoService } from './favorito-service';
import { FavoritosCache } from './favoritos-cache';
import { ObterUsuarioGuiaService } from './obter-usuario-guia-service';

it("puts no favourite into the next member's list when a removal fails after the log-out", async () => {
  const ricardo = { profissionalId: 7, nomeProfissional: 'Ricardo' } as Profissional;
  const remocao = new Subject();
  const comCliente = (pedir: (id: number) => Observable<unknown>) => pedir(1);
  TestBed.configureTestingModule({
    providers: [
      { provide: ObterUsuarioGuiaService, useValue: { comCliente } },
      {
        provide: FavoritoService,
        useValue: { getAll: () => of([ricardo]), remover: () => remocao },
      },
    ],
  });
  const favoritos = TestBed.inject(FavoritosCache);
  await favoritos.initialize();
  void favoritos.alternar(ricardo).catch(() => undefined);
  // alternar waits for initialize before it sends, so the log-out must wait until the request has
  // a subscriber.
  await vi.waitFor(() => expect(remocao.observed).toBe(true));

  TestBed.inject(FimDeSessao).encerrar();
  remocao.error(new Error('401'));
  // A timer runs after the pending promise callbacks, so the failure has been handled by then.
  await new Promise((pronto) => setTimeout(pronto));

  expect(favoritos.getAll()).toEqual([]);
});
