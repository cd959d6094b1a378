import { Directive, computed, signal } from '@angular/core';
import {
  EMPTY,
  type MonoTypeOperatorFunction,
  type Observable,
  catchError,
  defer,
  finalize,
} from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { desfechoDesconhecido } from '#core/http/desfecho';
import { FormularioDeConta } from './formulario-de-conta';

const A_CAMINHO =
  'A nova senha já está a caminho, e pode valer mesmo que você saia. Depois, tente entrar com ela.';
const INCERTA =
  'A conexão caiu e não sabemos se a nova senha já vale. Tente entrar com ela antes de enviar de novo.';

/**
 * Base of the pages that send a new password. If the member leaves while it is being sent, or loses the
 * connection, a message says that the new password may already be valid.
 */
@Directive()
export abstract class FormularioDeSenha extends FormularioDeConta {
  /** Says what to do if the connection is lost and nobody knows whether the new password has arrived. */
  protected readonly incerta: string = INCERTA;
  private readonly aCaminho = signal(false);
  /** What the page's header says when the member leaves while the password is being sent. */
  protected readonly saida = {
    avisoAoSair: computed(() => (this.aCaminho() ? A_CAMINHO : undefined)),
  };

  protected enviarSenha<T extends ApiResponse>(
    pedido: Observable<T>,
    aoAceitar: (resposta: T) => unknown,
  ): Promise<void> {
    const acompanhado = defer(() => {
      this.aCaminho.set(true);
      return pedido;
    }).pipe(
      finalize(() => this.aCaminho.set(false)),
      aoCair(() => this.falha.set(this.incerta)),
    );
    return this.gravar(acompanhado, aoAceitar);
  }
}

/**
 * If the connection is lost and nobody knows whether the new password has arrived, says what to do. Other
 * errors pass through.
 */
export function aoCair<T>(avisar: (texto: string) => void): MonoTypeOperatorFunction<T> {
  return catchError((erro: unknown) => {
    if (!desfechoDesconhecido(erro)) throw erro;
    console.warn(erro);
    avisar(INCERTA);
    return EMPTY;
  });
}
