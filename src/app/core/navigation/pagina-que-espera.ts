import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { delay, filter, firstValueFrom, merge } from 'rxjs';

import { marcarLugar } from '#core/state/ainda-aqui';
import { eventoDaTela } from './ao-voltar';
import { terminou } from './navegacao-service';

/**
 * The page, or window, around a component that awaits an answer: whether the member has gone on to another
 * meanwhile, and when they are back. A root service has none, and is never left.
 */
export class PaginaQueEspera {
  private readonly temPagina = !!inject(ElementRef, { optional: true });
  private readonly saida = eventoDaTela('ionViewWillLeave');
  private readonly entrada = eventoDaTela('ionViewDidEnter');
  private readonly router = inject(Router);
  private readonly tela = inject(DestroyRef);

  private coberta = false;
  private noLugar = () => true;

  /** What the promise brings, once the member is on the page; nothing when it has closed. */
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

  /** From now on. Gives what ends it. */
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

  /** Also while the next page is still on its way. */
  get deixada(): boolean {
    return this.temPagina && (this.coberta || !this.noLugar());
  }

  /** Until the member is back, or the page has closed. */
  async volta(): Promise<void> {
    if (!this.deixada || this.tela.destroyed) return;
    // The next page may not open after all.
    const ficou = this.router.events.pipe(filter(terminou), delay(0));
    const voltou = merge(this.entrada, ficou).pipe(
      filter(() => !this.deixada),
      takeUntilDestroyed(this.tela),
    );
    await firstValueFrom(voltou, { defaultValue: undefined });
  }
}
