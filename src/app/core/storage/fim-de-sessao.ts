import { Service, inject } from '@angular/core';

import { comPrazo } from './com-prazo';

/** In ms. The longest time that a log-out waits for requests that have to be sent first. */
const ESPERA = 10_000;

/**
 * Everything that holds a member's data in memory registers here. When a session ends, for whatever reason,
 * each of them goes back to its first state.
 */
@Service()
export class FimDeSessao {
  private readonly limpezas = new Set<() => void>();
  private readonly pendencias = new Set<() => Promise<void>>();

  /** How many sessions have ended since the app's start. To compare, use `marcar` or `nestaSessao`. */
  encerradas = 0;

  registrar(limpar: () => void): void {
    this.limpezas.add(limpar);
  }

  /**
   * Registers something that is still to be sent. A log-out sends it first, because the back end refuses it
   * afterwards. Call the returned function when it has been sent or is no longer wanted.
   */
  antes(enviar: () => Promise<void>): () => void {
    this.pendencias.add(enviar);
    return () => void this.pendencias.delete(enviar);
  }

  get comPendencias(): boolean {
    return this.pendencias.size > 0;
  }

  async enviarPendencias(): Promise<void> {
    const envios = [...this.pendencias].map((enviar) => enviar());
    await comPrazo(Promise.allSettled(envios), ESPERA).catch(() => undefined);
  }

  /**
   * Gives a function that says whether the session still lasts. For functions that have something left to do after
   * a log-out, such as removing a window. For all others there is `nestaSessao`.
   */
  marcar(): () => boolean {
    const sessao = this.encerradas;
    return () => sessao === this.encerradas;
  }

  /**
   * `await this.fimDeSessao.nestaSessao(resposta)`: for work that goes on when the member leaves the page. If the
   * session ends first, the promise never settles. Otherwise the rest of the function would run in the next
   * member's name. Not even a `finally` runs then: what it resets in a service, reset in `aoEncerrarSessao` too.
   */
  nestaSessao<T>(espera: Promise<T>): Promise<T> {
    const dura = this.marcar();
    return new Promise((resolve, reject) => {
      const seDura =
        <R>(seguir: (resultado: R) => void) =>
        (resultado: R) => {
          if (dura()) seguir(resultado);
        };
      espera.then(seDura(resolve), seDura(reject));
    });
  }

  /** Runs every clean-up, even when one of them fails. */
  encerrar(): void {
    this.encerradas++;
    this.pendencias.clear();
    for (const limpar of this.limpezas) {
      try {
        limpar();
      } catch (error) {
        console.error(error);
      }
    }
  }
}

/** Registers a clean-up. Call it in the constructor or a field of a root service or store. */
export function aoEncerrarSessao(limpar: () => void): void {
  inject(FimDeSessao).registrar(limpar);
}
