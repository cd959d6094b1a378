/** Active time by the wall clock, which goes on while the phone holds timers back. */
export class ContadorDuracao {
  private dataInicio?: number;
  private dataFinal?: number;

  get duracaoEmMilisegundos(): number {
    return this.dataInicio === undefined ? 0 : (this.dataFinal ?? Date.now()) - this.dataInicio;
  }

  /** Nothing while it stands still. */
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
