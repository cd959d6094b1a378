import {
  NEVER,
  type Observable,
  concat,
  defer,
  ignoreElements,
  interval,
  map,
  of,
  repeat,
  startWith,
  switchMap,
  takeWhile,
  timer,
} from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada } from '#core/http/desfecho';

export interface TokenEmContagem {
  codigo: string;
  /** For how many more seconds the token is valid. */
  validade: number;
}

export interface TokenComQr extends TokenEmContagem {
  /** The content of the QR code. If it is missing, the QR code contains the token. */
  qr?: string | null;
  /** The name and card number of the token's holder. Only set if the page doesn't show them elsewhere. */
  pessoa?: string;
  cartao?: string;
}

/** Returns the answer's data. If it has no token, this fails with the back end's reason. */
export function exigirToken<T extends { token?: unknown }>(resposta: ApiResponse<T | null>): T {
  const dados = exigirDados(resposta);
  if (!dados.token) throw new EscritaRecusada(resposta);
  return dados;
}

/**
 * Emits the token each second with the time that is left, and completes one second after 0. A token without a
 * validity doesn't expire.
 *
 * The time is measured by the clock and not by counting ticks, because timers stop while the phone sleeps.
 */
export function contar<T extends TokenEmContagem>(token: T): Observable<T> {
  if (!(token.validade > 0)) return concat(of({ ...token, validade: 0 }), NEVER);
  const fim = Date.now() + token.validade * 1000;
  return interval(1000).pipe(
    map(() => ({ ...token, validade: Math.round((fim - Date.now()) / 1000) })),
    startWith(token),
    takeWhile(({ validade }) => validade >= 0, true),
    map((atual) => ({ ...atual, validade: Math.max(atual.validade, 0) })),
  );
}

/**
 * Asks for a token and counts it down, then for the next one. Emits undefined while a token is loading.
 *
 * A token may come in its last second: the next one is then asked for a second later. But a back end that sends
 * 0 every time means that its tokens don't expire, so this happens only once in a row.
 */
export function renovar<T extends TokenEmContagem>(
  pedido: Observable<T>,
): Observable<T | undefined> {
  return defer(() => {
    let zerado = false;
    return pedido.pipe(
      switchMap((token) => {
        const noFim = token.validade === 0 && !zerado;
        zerado = token.validade === 0;
        return noFim ? timer(1000).pipe(ignoreElements(), startWith(token)) : contar(token);
      }),
      startWith(undefined),
      repeat(),
    );
  });
}

/** "00:05:00" */
export function comoRelogio(segundos: number): string {
  return new Date(segundos * 1000).toISOString().slice(11, 19);
}
