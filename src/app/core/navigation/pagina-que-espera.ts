import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { delay, filter, firstValueFrom, merge } from 'rxjs';

import { marcarLugar } from '#core/state/ainda-aqui';
import { eventoDaTela } from './ao-voltar';
import { terminou } from './navegacao-service';

/**
 * For a component that waits for an answer: tells whether the member has left its page or window, and when they
 * are back. A service has no page, so it never counts as left.
 */
export class PaginaQueEspera {
  private readonly temPagina = !!inject(ElementRef, { optional: true });
  private readonly saida = eventoDaTela('ionViewWillLeave');
  private readonly entrada = eventoDaTela('ionViewDidEnter');
  private readonly router = inject(Router);
  private readonly tela = inject(DestroyRef);

  private coberta = false;
  private noLugar = () => true;

  /** Gives the answer once the member is on the page again. Undefined if the page has closed. */
  async receber<T>(resposta: Promise<T>): Promise<T | undefined> {
    const parar = this.acompanhar();
    try {
      const recebida = await resposta;
      await this.volta();
      return this.tela.destroyed ? undefined : recebida;
    } finally {
      parar();
    }
  }

  /** Starts to watch whether the member leaves the page. Gives the function that stops it. */
  acompanhar(): () => void {
    this.coberta = false;
    this.noLugar = marcarLugar();
    const eventos = this.saida.subscribe(() => (this.coberta = true));
    eventos.add(
      this.entrada.subscribe(() => {
        this.coberta = false;
        this.noLugar = marcarLugar();
      }),
    );
    return () => eventos.unsubscribe();
  }

  /** Whether the member has left the page, or the next page is about to open. */
  get deixada(): boolean {
    return this.temPagina && (this.coberta || !this.noLugar());
  }

  /** Resolves when the member is back, or the page has closed. */
  async volta(): Promise<void> {
    if (!this.deixada || this.tela.destroyed) return;
    // The next page may fail to open. Then the member is still here.
    const ficou = this.router.events.pipe(filter(terminou), delay(0));
    const voltou = merge(this.entrada, ficou).pipe(
      filter(() => !this.deixada),
      takeUntilDestroyed(this.tela),
    );
    await firstValueFrom(voltou, { defaultValue: undefined });
  }
}
