import { Service, inject } from '@angular/core';

/** How long a log-out waits at most for what has to go out first, in ms. */
const ESPERA = 10_000;

/**
 * Everything that holds a member's data in memory joins here and is back at its first state when a
 * session ends, however it ends.
 */
@Service()
export class FimDeSessao {
  private readonly limpezas = new Set<() => void>();
  private readonly pendencias = new Set<() => Promise<void>>();

  /** How many have ended since the start: what began in an earlier one no longer concerns anybody. */
  encerradas = 0;

  registrar(limpar: () => void): void {
    this.limpezas.add(limpar);
  }

  /**
   * What waits for its moment goes out before a log-out, which ends the right to send it. Call what
   * this returns when it has gone or is no longer wanted.
   */
  antes(enviar: () => Promise<void>): () => void {
    this.pendencias.add(enviar);
    return () => void this.pendencias.delete(enviar);
  }

  get comPendencias(): boolean {
    return this.pendencias.size > 0;
  }

  async enviarPendencias(): Promise<void> {
    let relogio: ReturnType<typeof setTimeout> | undefined;
    const demora = new Promise((resolve) => (relogio = setTimeout(resolve, ESPERA)));
    const envios = [...this.pendencias].map((enviar) => enviar());
    await Promise.race([Promise.allSettled(envios), demora]);
    clearTimeout(relogio);
  }

  /**
   * `await this.fimDeSessao.nestaSessao(resposta)`: for what runs behind the pages. Once the session has
   * ended whoever waits never goes on, or the rest would happen in the next member's name.
   */
  nestaSessao<T>(espera: Promise<T>): Promise<T> {
    const sessao = this.encerradas;
    return new Promise((resolve, reject) => {
      const seDura =
        <R>(seguir: (resultado: R) => void) =>
        (resultado: R) => {
          if (sessao === this.encerradas) seguir(resultado);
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

/** For root services and stores, from their constructor or a field. */
export function aoEncerrarSessao(limpar: () => void): void {
  inject(FimDeSessao).registrar(limpar);
}
