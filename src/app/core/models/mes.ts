export class Mes {
  readonly nome: string;
  readonly sigla: string;
  /** Two digits, from "01". */
  readonly numero: string;

  constructor(nome: string, sigla: string, numero: string) {
    this.nome = nome;
    this.sigla = sigla;
    this.numero = numero;
  }

  /** `indice` counts from 0, as the months of a `Date` do. */
  static getMes(indice: number): Mes | undefined {
    return listaMeses[indice];
  }
}

export const listaMeses: readonly Mes[] = [
  'Janeiro',
  'Fevereiro',
  'Março',
  'Abril',
  'Maio',
  'Junho',
  'Julho',
  'Agosto',
  'Setembro',
  'Outubro',
  'Novembro',
  'Dezembro',
].map((nome, i) => new Mes(nome, nome.slice(0, 3).toUpperCase(), String(i + 1).padStart(2, '0')));
