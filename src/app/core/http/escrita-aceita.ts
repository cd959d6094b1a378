import { HttpErrorResponse } from '@angular/common/http';
import {
  type MonoTypeOperatorFunction,
  type Observable,
  firstValueFrom,
  map,
  throwIfEmpty,
} from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from './api-response';

/**
 * Whether the back end did what was sent: an answer may arrive whole and still carry a refusal. No
 * answer at all (`undefined`) accepts nothing; an empty body (`null`) does.
 */
export function escritaAceita(resposta: ApiResponse | null | undefined): boolean {
  return resposta === null || (!!resposta && !resposta.hasNotifications && resposta.data !== false);
}

/** A write that the back end refused. `message` is fit to be shown, when the back end sent a text. */
export class EscritaRecusada extends Error {
  readonly resposta?: ApiResponse | null;

  constructor(resposta?: ApiResponse | null) {
    super(textoDaRecusa(resposta));
    this.name = 'EscritaRecusada';
    this.resposta = resposta;
  }
}

/** Sends refusals, and requests that end without an answer, down the error path. */
export function exigirEscritaAceita<
  T extends ApiResponse | null | undefined,
>(): MonoTypeOperatorFunction<T> {
  return (respostas) =>
    respostas.pipe(
      throwIfEmpty(() => new EscritaRecusada()),
      map((resposta) => {
        if (!escritaAceita(resposta)) throw new EscritaRecusada(resposta);
        return resposta;
      }),
    );
}

/** What an accepted write answers. Fails on a refusal, and on an answer with nothing in it. */
export async function respostaAceita<T extends ApiResponse | null>(
  pedido: Observable<T>,
): Promise<NonNullable<T>> {
  const resposta = await firstValueFrom(pedido.pipe(exigirEscritaAceita()));
  if (!resposta?.data) throw new EscritaRecusada(resposta);
  return resposta;
}

/**
 * Whether the general error window has told the member of this failure: not in the insurer's builds,
 * and not of a refusal without words. Of a request that doesn't silence the window.
 */
export function jaContada(erro: unknown): boolean {
  if (ehSeguradora()) return false;
  return erro instanceof EscritaRecusada
    ? !!erro.resposta?.mensagem
    : erro instanceof HttpErrorResponse;
}

function textoDaRecusa(resposta?: ApiResponse | null): string {
  return resposta?.mensagem || Object.values(resposta?.notifications ?? {}).join(' ');
}
