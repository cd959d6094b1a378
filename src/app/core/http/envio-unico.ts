import { DestroyRef, computed, inject, signal } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { AvisoService } from '../overlays/aviso-service';
import { FimDeSessao } from '../session/fim-de-sessao';
import type { ApiResponse } from './api-response';
import { desfechoDesconhecido } from './desfecho-desconhecido';
import { EscritaRecusada, exigirEscritaAceita } from './escrita-aceita';
import { motivoDaFalha } from './motivo-da-falha';

/**
 * What a page sends for the member: one at a time, and after a failure the words for it. When the
 * page or window has closed meanwhile, a notice tells them.
 *
 *     const resposta = await this.envio.fazer(this.service.enviar(pedido));
 *     <button [attr.aria-busy]="envio.enviando()">
 */
export class EnvioUnico {
  private readonly aviso = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly tela = inject(DestroyRef);

  readonly enviando = signal(false);
  /** Empty while nothing has failed. */
  readonly falha = signal('');
  /** While it sends: leaving discards nothing, which the page's header says when it asks. */
  readonly avisoAoSair = computed(() =>
    this.enviando()
      ? `O envio já começou, e sair da página não o interrompe. ${this.ondeConferir}.`
      : undefined,
  );
  private deixado = false;
  private sempreAvisa = false;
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

  /** For a page without a place for the words, which a notice then always tells. */
  static comAviso(ondeConferir: string): EnvioUnico {
    const envio = new EnvioUnico(ondeConferir);
    envio.sempreAvisa = true;
    return envio;
  }

  /** The member leaves the page meanwhile, and is told what comes of it. */
  deixar(): void {
    this.deixado = this.enviando();
  }

  /** The accepted answer; nothing after a failure or a refusal, or while another is on its way. */
  async fazer<T extends ApiResponse>(pedido: Observable<T>): Promise<T | undefined> {
    if (this.enviando()) return undefined;
    const sessao = this.fimDeSessao.encerradas;
    this.deixado = false;
    this.enviando.set(true);
    this.falha.set('');
    try {
      const resposta = await firstValueFrom(pedido.pipe(exigirEscritaAceita()));
      if (!resposta?.data) throw new EscritaRecusada(resposta);
      if (this.deixado && sessao === this.fimDeSessao.encerradas)
        void this.aviso.confirmar('Tudo certo: o seu envio chegou.', 5000);
      return resposta;
    } catch (erro) {
      this.falha.set(this.descrever(erro));
      const semLugar = this.sempreAvisa || this.tela.destroyed;
      if (semLugar && sessao === this.fimDeSessao.encerradas)
        void this.aviso.mostrar(this.falha(), 5000, 'danger');
      return undefined;
    } finally {
      this.enviando.set(false);
    }
  }

  private descrever(erro: unknown): string {
    if (desfechoDesconhecido(erro)) {
      return `A conexão caiu e não sabemos se o envio chegou. ${this.ondeConferir} antes de enviar de novo.`;
    }
    return motivoDaFalha(erro) || this.semMotivo;
  }
}
