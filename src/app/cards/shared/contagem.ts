import { NEVER, type Observable, concat, interval, map, of, startWith, takeWhile } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { exigirDados } from '#core/http/dados-da-resposta';
import { EscritaRecusada } from '#core/http/desfecho';

export interface TokenEmContagem {
  codigo: string;
  /** The seconds that it has left. */
  validade: number;
}

export interface TokenComQr extends TokenEmContagem {
  /** The content of the QR code; where it is missing, the QR code holds the token. */
  qr?: string | null;
  /** Whose token it is, where the page doesn't say so, and for which of their cards. */
  pessoa?: string;
  cartao?: string;
}

/** What an answer brings beside its token. Without one it fails, with the back end's reason. */
export function exigirToken<T extends { token?: unknown }>(resposta: ApiResponse<T | null>): T {
  const dados = exigirDados(resposta);
  if (!dados.token) throw new EscritaRecusada(resposta);
  return dados;
}

/**
 * The token, second by second down to 0; it ends a second later. One without a validity stays as it
 * is. The clock counts, not the ticks: a phone that sleeps stops its timers.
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

/** "00:05:00" */
export function comoRelogio(segundos: number): string {
  return new Date(segundos * 1000).toISOString().slice(11, 19);
}
