import { Service, inject } from '@angular/core';

/**
 * Everything that holds a member's data in memory joins here and is back at its first state when a
 * session ends, however it ends.
 */
@Service()
export class FimDeSessao {
  private readonly limpezas = new Set<() => void>();

  /** How many have ended since the start: what began in an earlier one no longer concerns anybody. */
  encerradas = 0;

  registrar(limpar: () => void): void {
    this.limpezas.add(limpar);
  }

  /** One that fails does not keep the others from running. */
  encerrar(): void {
    this.encerradas++;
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
