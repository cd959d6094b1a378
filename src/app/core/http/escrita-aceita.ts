import { type MonoTypeOperatorFunction, map, throwIfEmpty } from 'rxjs';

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

function textoDaRecusa(resposta?: ApiResponse | null): string {
  return resposta?.mensagem || Object.values(resposta?.notifications ?? {}).join(' ');
}
