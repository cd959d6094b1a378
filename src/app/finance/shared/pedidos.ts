import { DestroyRef, computed, inject, signal } from '@angular/core';
import { type Observable, Subscription, finalize, map, take } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { EscritaRecusada, exigirEscritaAceita } from '#core/http/escrita-aceita';
import { ModalService } from '#core/overlays/modal-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

export const TENTE_NOVAMENTE = 'Por favor, tente novamente. Se o erro persistir, tente mais tarde.';

export interface Desfechos<T> {
  /** Tells which of a page's buttons turns. */
  chave?: string;
  /** For what is sent: the member hears of it also after leaving the page. */
  ateOFim?: boolean;
  sucesso: (data: NonNullable<T>) => unknown;
  /** In place of the error window. `mensagem` is the back end's, when it has refused. */
  falha?: (mensagem: string | undefined, erro: unknown) => unknown;
}

/**
 * What a page asks for at a tap, for a field of the page: one request at a time, and no answer once
 * the page is gone. A refusal and an answer without `data` are failures.
 */
export class Pedidos {
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly modalService = inject(ModalService);

  /** The key of the request under way. */
  readonly emCurso = signal<string | null>(null);
  readonly ocupado = computed(() => this.emCurso() !== null);

  private pedido = Subscription.EMPTY;
  private ateOFim = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.ateOFim || this.cancelar());
  }

  enviar<T>(
    pedido: Observable<ApiResponse<T>>,
    { chave = '', ateOFim = false, sucesso, falha }: Desfechos<T>,
  ): void {
    if (this.ocupado()) return;
    this.emCurso.set(chave);
    this.ateOFim = ateOFim;
    const sessao = this.fimDeSessao.encerradas;
    /** An answer may name the member, and the next one may be there by now. */
    const tardeDemais = () => sessao !== this.fimDeSessao.encerradas;
    this.pedido = pedido
      .pipe(
        take(1),
        exigirEscritaAceita(),
        map((resposta) => {
          if (!resposta.data) throw new EscritaRecusada(resposta);
          return resposta.data;
        }),
        finalize(() => this.emCurso.set(null)),
      )
      .subscribe({
        next: (data) => (tardeDemais() ? undefined : sucesso(data)),
        error: (erro: unknown) => {
          if (tardeDemais()) return;
          const mensagem = (erro instanceof EscritaRecusada && erro.message) || undefined;
          if (falha) falha(mensagem, erro);
          else void this.modalService.showModalError(mensagem ?? TENTE_NOVAMENTE);
        },
      });
  }

  /** When what was asked for is no longer the member's choice. */
  cancelar(): void {
    this.pedido.unsubscribe();
  }
}
