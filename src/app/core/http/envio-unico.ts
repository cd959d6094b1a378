import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from './api-response';
import { EscritaRecusada, exigirEscritaAceita } from './escrita-aceita';

/**
 * What a page sends for the member: one at a time, and after a failure the words for it.
 *
 *     const resposta = await this.envio.fazer(this.service.enviar(pedido));
 *     <button [attr.aria-busy]="envio.enviando()">
 */
export class EnvioUnico {
  readonly enviando = signal(false);
  /** Empty while nothing has failed. */
  readonly falha = signal('');
  private readonly ondeConferir: string;
  private readonly semMotivo: string;

  /** Where to look when nobody knows whether it has arrived: "Confira a lista de autorizações". */
  constructor(
    ondeConferir: string,
    semMotivo = 'Não foi possível enviar. Tente novamente em instantes.',
  ) {
    this.ondeConferir = ondeConferir;
    this.semMotivo = semMotivo;
  }

  /** The accepted answer; nothing after a failure or a refusal, or while another is on its way. */
  async fazer<T extends ApiResponse>(pedido: Observable<T>): Promise<T | undefined> {
    if (this.enviando()) return undefined;
    this.enviando.set(true);
    this.falha.set('');
    try {
      const resposta = await firstValueFrom(pedido.pipe(exigirEscritaAceita()));
      if (!resposta?.data) throw new EscritaRecusada(resposta);
      return resposta;
    } catch (erro) {
      this.falha.set(this.descrever(erro));
      return undefined;
    } finally {
      this.enviando.set(false);
    }
  }

  private descrever(erro: unknown): string {
    if (erro instanceof HttpErrorResponse && erro.status === 0) {
      return `A conexão caiu e não sabemos se o envio chegou. ${this.ondeConferir} antes de enviar de novo.`;
    }
    return (erro instanceof EscritaRecusada && erro.message) || this.semMotivo;
  }
}
