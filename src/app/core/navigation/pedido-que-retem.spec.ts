/*
 * Checks `PedidoQueRetem` together with the real `PedidosQueRetem` and `FimDeSessao`; only the
 * toast service is a stub. Each test keeps a request open with a `Subject` and settles it by hand.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { PedidoQueRetem } from './pedido-que-retem';

const dismiss = vi.fn();
const manter = vi.fn(() => Promise.resolve({ dismiss }));
let pedido: PedidoQueRetem;

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [{ provide: AvisoService, useValue: { manter } }],
  });
  pedido = TestBed.runInInjectionContext(() => new PedidoQueRetem());
});

it('holds the member until the outcome is there, and says so only as long', async () => {
  expect(pedido.podeSair()).toBe(true);

  const resposta = new Subject<string>();
  const fim = pedido.fazer(resposta);
  // The second call finds the promise already in `espera`, so both refusals share one toast.
  expect([pedido.podeSair(), pedido.podeSair()]).toEqual([false, false]);
  expect(manter).toHaveBeenCalledOnce();

  resposta.error(new Error('500'));
  await expect(fim).rejects.toThrow('500');
  // `dismiss` runs in a `then` on the toast's promise. Give that callback its turn.
  await Promise.resolve();
  expect(dismiss).toHaveBeenCalledOnce();
  expect(pedido.podeSair()).toBe(true);
});

it('ends with the session: the next member is neither held nor told the outcome', async () => {
  const resposta = new Subject<string>();
  const chegou = vi.fn();
  void pedido.fazer(resposta).finally(chegou);

  TestBed.inject(FimDeSessao).encerrar();
  expect(pedido.podeSair()).toBe(true);

  // If the old request still ran its `finally`, `soltar` would release this new one too, and
  // `podeSair()` would be true below.
  void pedido.fazer(new Subject());
  resposta.error(new Error('401'));
  await new Promise((pronto) => setTimeout(pronto));
  expect(chegou).not.toHaveBeenCalled();
  expect(pedido.podeSair()).toBe(false);
});
