import { DestroyRef, inject, signal } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { ehSeguradora } from '../../core/config/environment';
import type { ApiResponse } from '../../core/http/api-response';
import { EscritaRecusada, exigirEscritaAceita } from '../../core/http/escrita-aceita';
import { textoDeHtml } from '../../core/text/texto-de-html';

const RECUSADO = 'Não foi possível salvar agora. Tente novamente em alguns instantes.';
const SEM_RESPOSTA =
  'A conexão caiu e não sabemos se a alteração foi salva. Confira seus dados antes de enviar de novo.';

/** Sends one change at a time, for a field of a page or modal. */
export class Envio {
  private readonly destroyRef = inject(DestroyRef);

  readonly enviando = signal(false);
  /** What to tell the member, in the builds that have no general error window. */
  readonly falha = signal('');
  /** Of the last attempt. */
  erro: unknown;

  private readonly recusado: string;

  /** What to say of a failure that comes without a reason. */
  constructor(recusado = RECUSADO) {
    this.recusado = recusado;
  }

  /** The accepted answer. Nothing after a failure, while another is on its way, or once the page has closed. */
  async enviar<T extends ApiResponse | null>(
    pedido: Observable<T>,
  ): Promise<{ resposta: T } | undefined> {
    const enviado = await this.enviarAteOFim(pedido);
    return this.abandonado ? undefined : enviado;
  }

  /** The page or modal has closed. */
  get abandonado(): boolean {
    return this.destroyRef.destroyed;
  }

  /** Gives the answer even then, for a change that has more steps to take. */
  async enviarAteOFim<T extends ApiResponse | null>(
    pedido: Observable<T>,
  ): Promise<{ resposta: T } | undefined> {
    if (this.enviando()) return undefined;
    this.enviando.set(true);
    this.falha.set('');
    this.erro = undefined;
    try {
      const resposta = await firstValueFrom(pedido.pipe(exigirEscritaAceita()));
      return { resposta };
    } catch (erro) {
      this.erro = erro;
      if (ehSeguradora()) this.falha.set(textoDaFalha(erro, this.recusado));
      return undefined;
    } finally {
      this.enviando.set(false);
    }
  }
}

export function textoDaFalha(erro: unknown, recusado = RECUSADO): string {
  if (erro instanceof EscritaRecusada) return textoDeHtml(erro.message) || recusado;
  return statusDe(erro) === 0 ? SEM_RESPOSTA : recusado;
}

/** The HTTP status of a failure, also of one that a resource has wrapped. */
export function statusDe(erro: unknown): number | undefined {
  const { status, cause } = (erro ?? {}) as { status?: number; cause?: { status?: number } };
  return status ?? cause?.status;
}
