import { Pipe, type PipeTransform } from '@angular/core';

import { CurrencyFormatPipe } from './currency-format-pipe';

/** An amount as the back end sends it: a number, or a text with a decimal point or comma. */
export type Valor = number | string;

/** "R$ 1.234,50", with a third decimal where the back end sends one; "--" for none. */
export function emReais(valor: Valor | null | undefined): string {
  const texto = new CurrencyFormatPipe().transform(valor);
  return /\d/.test(texto) ? `R$\u00a0${texto}` : texto;
}

@Pipe({ name: 'reais' })
export class ReaisPipe implements PipeTransform {
  readonly transform = emReais;
}
