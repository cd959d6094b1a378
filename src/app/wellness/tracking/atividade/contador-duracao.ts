/** Active time by the wall clock, which goes on while the phone holds timers back. */
export class ContadorDuracao {
  private dataInicio?: number;
  private dataFinal?: number;

  get duracaoEmMilisegundos(): number {
    return this.dataInicio === undefined ? 0 : (this.dataFinal ?? Date.now()) - this.dataInicio;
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
