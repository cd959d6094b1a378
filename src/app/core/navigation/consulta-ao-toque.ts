import { DestroyRef, inject, signal } from '@angular/core';
import { type Observable, Subscription, finalize, map, take } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { EscritaRecusada, exigirEscritaAceita, motivoDaFalha } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { marcarLugar } from '#core/state/ainda-aqui';

export const TENTE_NOVAMENTE = 'Por favor, tente novamente. Se o erro persistir, tente mais tarde.';

/** `mensagem` is the back end's, when it has refused. */
type AoFalhar = (mensagem: string | undefined, erro: unknown) => unknown;

export interface Desfechos<T> {
  /** Tells which of a page's buttons turns. A tap on another one counts instead. */
  chave?: string | number;
  /** The answer is for a form, which waits for it while the member is on another page. */
  preenche?: true;
  sucesso: (data: NonNullable<T>) => unknown;
  /** In place of the error window. */
  falha?: AoFalhar;
}

/**
 * What a tap asks of the back end in order to show or open it: one question at a time, and no answer
 * once the member has left the page or chosen otherwise. A refusal and an answer without `data` are
 * failures. It changes nothing there: what does takes `EnvioUnico`.
 *
 *     this.consulta.pedir(this.service.obterBoleto(id), { chave: id, sucesso: (pdf) => this.abrir(pdf) });
 *     <button [attr.aria-busy]="consulta.emCurso(id)">
 */
export class ConsultaAoToque {
  private readonly modalService = inject(ModalService);
  private readonly aoFalhar: AoFalhar;

  private readonly atual = signal<{ chave?: string | number } | undefined>(undefined);
  private pedido = Subscription.EMPTY;
  /** What waits for the answer. */
  private adiado?: () => unknown;

  /** Without `aoFalhar` a window tells of failures. */
  constructor(aoFalhar?: AoFalhar) {
    this.aoFalhar =
      aoFalhar ??
      ((mensagem) => void this.modalService.showModalError(mensagem ?? TENTE_NOVAMENTE));
    inject(DestroyRef).onDestroy(() => this.cancelar());
  }

  /** Whether an answer is awaited; with a key, whether that one is. */
  emCurso(chave?: string | number): boolean {
    const atual = this.atual();
    return !!atual && (chave === undefined || chave === atual.chave);
  }

  pedir<T>(
    pedido: Observable<ApiResponse<T>>,
    { chave, preenche, sucesso, falha = this.aoFalhar }: Desfechos<T>,
  ): void {
    if (this.emCurso(chave)) return;
    // What was tapped last is what the member takes the answer for.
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

  /** For a button that needs the answer, whatever it is: runs once none is awaited. */
  depois(fazer: () => unknown): void {
    if (this.emCurso()) this.adiado = fazer;
    else fazer();
  }

  /** When what was asked for is no longer the member's choice, nor what waits for it. */
  cancelar(): void {
    this.adiado = undefined;
    this.pedido.unsubscribe();
  }
}
