import { DestroyRef, inject, signal } from '@angular/core';
import { type Observable, Subscription, finalize, map, take } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { EscritaRecusada, exigirEscritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { marcarLugar } from '#core/state/ainda-aqui';

export const TENTE_NOVAMENTE = 'Por favor, tente novamente. Se o erro persistir, tente mais tarde.';

/** `mensagem` is the back end's text, if it has refused. */
type AoFalhar = (mensagem: string | undefined, erro: unknown) => unknown;

export interface Desfechos<T> {
  /**
   * Names the tapped button, which shows a ring while the request is running. Another tap on it does nothing
   * then. A tap on a button with another key replaces the request.
   */
  chave?: string | number;
  /** The answer fills a form. So `sucesso` also runs if the member is on another page by then. */
  preenche?: true;
  sucesso: (data: NonNullable<T>) => unknown;
  /** In place of the error window. */
  falha?: AoFalhar;
}

/**
 * Loads what a tap is to show or open. Only one request runs at a time. The answer is ignored if the member has
 * left the page or tapped something else. A refusal or an answer without `data` counts as a failure.
 *
 * Only for reading. For requests that change something, use `EnvioUnico`.
 *
 *     this.consulta.pedir(this.service.obterBoleto(id), { chave: id, sucesso: (pdf) => this.abrir(pdf) });
 *     <button [attr.aria-busy]="consulta.emCurso(id)">
 */
export class ConsultaAoToque {
  private readonly modalService = inject(ModalService);
  private readonly aoFalhar: AoFalhar;

  private readonly atual = signal<{ chave?: string | number } | undefined>(undefined);
  private pedido = Subscription.EMPTY;
  /** What `depois` was asked to do once the answer is there. */
  private adiado?: () => unknown;

  /** Without `aoFalhar` a window tells of failures. */
  constructor(aoFalhar?: AoFalhar) {
    this.aoFalhar =
      aoFalhar ??
      ((mensagem) => void this.modalService.showModalError(mensagem ?? TENTE_NOVAMENTE));
    inject(DestroyRef).onDestroy(() => this.cancelar());
  }

  /** Whether a request is running. With a key, whether the one with that key is. */
  emCurso(chave?: string | number): boolean {
    const atual = this.atual();
    return !!atual && (chave === undefined || chave === atual.chave);
  }

  pedir<T>(
    pedido: Observable<ApiResponse<T>>,
    { chave, preenche, sucesso, falha = this.aoFalhar }: Desfechos<T>,
  ): void {
    if (this.emCurso(chave)) return;
    // The member expects the answer to their last tap, so drop the earlier request.
    this.cancelar();
    this.atual.set({ chave });
    const aindaAqui = marcarLugar();
    this.pedido = pedido
      .pipe(
        take(1),
        exigirEscritaAceita(),
        map((resposta) => {
          if (!resposta.data) throw new EscritaRecusada(resposta);
          return resposta.data;
        }),
        finalize(() => this.atual.set(undefined)),
      )
      .subscribe({
        next: (data) => (preenche || aindaAqui() ? sucesso(data) : undefined),
        error: (erro: unknown) => {
          if (!preenche && !aindaAqui()) return;
          falha(motivoDaFalha(erro) || undefined, erro);
        },
      });
    this.pedido.add(() => {
      const { adiado } = this;
      this.adiado = undefined;
      if (aindaAqui()) adiado?.();
    });
  }

  /** For a button that needs the answer. Runs `fazer` once no request is running, whatever its outcome. */
  depois(fazer: () => unknown): void {
    if (this.emCurso()) this.adiado = fazer;
    else fazer();
  }

  /**
   * Call this when the member has changed their choice. Drops the running request, and what `depois` was to do
   * after it.
   */
  cancelar(): void {
    this.adiado = undefined;
    this.pedido.unsubscribe();
  }
}
