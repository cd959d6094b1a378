/** Measures the active time by the clock, because the phone holds timers back in the background. */
export class ContadorDuracao {
  private dataInicio?: number;
  private dataFinal?: number;

  get duracaoEmMilisegundos(): number {
    return this.dataInicio === undefined ? 0 : (this.dataFinal ?? Date.now()) - this.dataInicio;
  }

  /**
   * The moment from which the running time counts, in ms since 1970; undefined while the counter is stopped.
   */
  get correDesde(): number | undefined {
    return this.dataFinal === undefined ? this.dataInicio : undefined;
  }

  iniciar(decorridos = 0): void {
    this.dataInicio = Date.now() - decorridos;
    this.dataFinal = undefined;
  }

  parar(): void {
    this.dataFinal ??= Date.now();
  }

  continuar(): void {
    this.dataInicio = Date.now() - this.duracaoEmMilisegundos;
    this.dataFinal = undefined;
  }
}
