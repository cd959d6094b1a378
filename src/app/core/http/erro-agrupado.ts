/** The messages of the one error window: equal ones are counted, the newest stands first. */
export class ErroAgrupado {
  private erros: { mensagem: string; count: number }[] = [];

  addErro(mensagem: string): void {
    const erro = this.erros.find((outro) => outro.mensagem === mensagem);
    if (erro) erro.count++;
    else this.erros.push({ mensagem, count: 1 });
  }

  toHTML(): string {
    return this.erros
      .map(({ mensagem, count }) => `${mensagem} ${count > 1 ? `<sup>[${count}]</sup>` : ''}<br/>`)
      .reverse()
      .join('');
  }

  limpar(): void {
    this.erros = [];
  }

  temErro(): boolean {
    return this.erros.length > 0;
  }
}
