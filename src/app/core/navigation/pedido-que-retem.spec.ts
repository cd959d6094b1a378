import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { PedidoQueRetem } from './pedido-que-retem';

it('holds the member until the outcome is there, and says so only as long', async () => {
  const dismiss = vi.fn();
  const manter = vi.fn(() => Promise.resolve({ dismiss }));
  TestBed.configureTestingModule({
    providers: [{ provide: AvisoService, useValue: { manter } }],
  });
  const pedido = TestBed.runInInjectionContext(() => new PedidoQueRetem());
  expect(pedido.podeSair()).toBe(true);

  const resposta = new Subject<string>();
  const fim = pedido.fazer(resposta);
  expect([pedido.podeSair(), pedido.podeSair()]).toEqual([false, false]);
  expect(manter).toHaveBeenCalledOnce();

  resposta.error(new Error('500'));
  await expect(fim).rejects.toThrow('500');
  await Promise.resolve();
  expect(dismiss).toHaveBeenCalledOnce();
  expect(pedido.podeSair()).toBe(true);
});
