/*
 * Runs EnvioUnico against requests that fail or that the test answers by hand, and checks which
 * words and notices the member gets. Each instance is built in an injection context, because its
 * fields call inject.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject, throwError } from 'rxjs';

import { AvisoService } from '../overlays/aviso-service';
import type { ApiResponse } from './api-response';
import { EnvioUnico } from './envio-unico';

// Statuses 0 and 504 leave open whether the write arrived, so the words send the member to check
// first. After a 500 they may simply send again.
it.each([
  ['the connection breaks', 0, /não sabemos .* Confira o extrato/],
  ['the gateway gives up waiting', 504, /não sabemos .* Confira o extrato/],
  ['the back end fails', 500, /Tente novamente/],
])('when %s, says whether to look or to try again', async (_, status, texto) => {
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira o extrato'));

  expect(await envio.fazer(throwError(() => new HttpErrorResponse({ status })))).toBeUndefined();
  expect(envio.falha()).toMatch(texto);
});

it.each([
  [
    'arrived',
    (pedido: Subject<ApiResponse>) => pedido.next({ data: 1 } as ApiResponse),
    'confirmar',
  ],
  ['failed', (pedido: Subject<ApiResponse>) => pedido.error(new Error()), 'mostrar'],
] as const)('tells a member who has left that it has %s', async (_, responder, aviso) => {
  const avisos = { confirmar: vi.fn(), mostrar: vi.fn() };
  TestBed.configureTestingModule({ providers: [{ provide: AvisoService, useValue: avisos }] });
  const envio = TestBed.runInInjectionContext(() => new EnvioUnico('Confira o extrato'));
  const pedido = new Subject<ApiResponse>();
  // fazer runs up to its subscription before it returns, so enviando is already true for
  // avisoAoSair and deixar. A Subject replays nothing: an answer given before this line would be
  // lost.
  const fim = envio.fazer(pedido);
  expect(envio.avisoAoSair()).toContain('Confira o extrato');
  envio.deixar();
  responder(pedido);
  await fim;
  expect(avisos[aviso]).toHaveBeenCalledOnce();
  expect(envio.abandonado).toBe(true);
});
