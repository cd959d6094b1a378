/*
 * Checks that work tied to a session is dropped when the session ends, and that a log-out waits
 * for pending requests only up to a limit.
 */
import { TestBed } from '@angular/core/testing';

import { FimDeSessao } from './fim-de-sessao';

it('lets nothing go on that waited when the session ended', async () => {
  const fim = TestBed.inject(FimDeSessao);
  const feitos: string[] = [];
  const antes = fim.nestaSessao(Promise.resolve()).then(() => feitos.push('antes'));
  await antes;
  void fim.nestaSessao(Promise.resolve()).then(() => feitos.push('depois'));
  // A rejection is held back as well, so this `catch` must not run either.
  void fim.nestaSessao(Promise.reject(new Error())).catch(() => feitos.push('falha'));
  fim.encerrar();
  // A timer fires only after the waiting promise callbacks, so anything that was going to be
  // pushed is there by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(feitos).toEqual(['antes']);
});

it('holds a log-out until what waited has gone out, but not for ever', async () => {
  vi.useFakeTimers();
  const fim = TestBed.inject(FimDeSessao);
  const enviados: string[] = [];
  const enviar = (nome: string, demora: number) =>
    fim.antes(async () => {
      await new Promise((resolve) => setTimeout(resolve, demora));
      enviados.push(nome);
    });
  enviar('lento', 3000);
  enviar('parado', 3_600_000);
  // Calling the returned function at once withdraws the request, so it is never sent.
  enviar('desfeito', 0)();

  let saiu = false;
  void fim.enviarPendencias().then(() => (saiu = true));
  await vi.advanceTimersByTimeAsync(2900);
  expect(saiu).toBe(false);
  // 30,000 ms in total: past the limit of 10,000, but long before "parado" would end at 3,600,000.
  await vi.advanceTimersByTimeAsync(27_100);
  expect([saiu, enviados]).toEqual([true, ['lento']]);

  fim.encerrar();
  expect(fim.comPendencias).toBe(false);
  vi.useRealTimers();
});
