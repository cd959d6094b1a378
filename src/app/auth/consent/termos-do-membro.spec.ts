/*
 * Checks two promises of the member's terms: the insurer's question waits for other windows and
 * for the right member, and a refused request counts as a failure. The first test steers a fake
 * modal by hand; the second lets the real services send requests to the HTTP testing back end.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import type { TermoSeguradora } from '#core/models/termo-consentimento';
import { ModalController } from '#core/overlays/modal-controller';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { termosDoMembro } from './termos-do-membro';

it.each([
  ['asks the member of an insurer when no other window is open', false, 1],
  ['asks nobody who has left meanwhile', true, 0],
])('%s', async (_, saiu, vezes) => {
  const sessao = sessaoDeTeste();
  let fechar = () => {};
  // Stands for a window that is already open. Its `onDidDismiss` stays pending until the test
  // calls `fechar`, which the promise replaces with its own resolver.
  let aberta: object | undefined = {
    onDidDismiss: () => new Promise<void>((pronto) => (fechar = pronto)),
  };
  const getTop = vi.fn(() => Promise.resolve(aberta));
  const abrir = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: FolhaService, useValue: { abrir } },
      { provide: ModalController, useValue: { carregar: vi.fn(), getTop } },
    ],
  });
  sessao.entrar('1');
  const termos = TestBed.runInInjectionContext(termosDoMembro);
  const pergunta = termos.abrirTermoSeguradora({} as TermoSeguradora);
  await vi.waitFor(() => expect(getTop).toHaveBeenCalled());
  expect(abrir).not.toHaveBeenCalled();

  // Leaving while the other window is open changes the member, who is compared again after the
  // wait.
  if (saiu) sessao.sair();
  // Must come before `fechar`: the loop asks `getTop` again after each closing, and would
  // otherwise wait for a second one.
  aberta = undefined;
  fechar();
  await pergunta;
  expect(abrir).toHaveBeenCalledTimes(vezes);
});

it.each(['termo', 'politicaAceita', 'termoSeguradora'] as const)(
  'takes a refusal of "%s" for a failure, and lays no error window over the page on screen',
  async (pergunta) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    const termos = TestBed.runInInjectionContext(termosDoMembro);
    const resposta = termos[pergunta]();
    // The expectation is attached before the reply is sent, so the rejection already has a handler
    // when it comes.
    const falha = expect(resposta).rejects.toThrow();
    const http = TestBed.inject(HttpTestingController);
    // The service is imported on the first question, so the request appears only later and has to
    // be polled for.
    const pedido = await vi.waitUntil(() => http.match(() => true)[0]);
    expect(pedido.request.headers.get('hideError')).toBe('true');
    // The request succeeds as HTTP; only the notifications without data make it a refusal. For
    // `politicaAceita` it must not pass as a plain false.
    pedido.flush({ data: null, hasNotifications: true });
    await falha;
  },
);
