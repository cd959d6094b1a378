import { Pipe, type PipeTransform } from '@angular/core';

import { CurrencyFormatPipe } from '#core/text/currency-format-pipe';

/** An amount as the back end sends it: a number, or a text with a decimal point or comma. */
export type Valor = number | string;

/** "R$ 1.234,50", with a third decimal where the back end sends one; "--" for none. */
export function emReais(valor: Valor | null | undefined): string {
  const texto = new CurrencyFormatPipe().transform(valor);
  return /\d/.test(texto) ? `R$\u00a0${texto}` : texto;
}

/**
 * For the statements of doctors, whose amounts may have a third decimal: "R$ 1.234,505". All other pages use the
 * pipe `dinheiro`.
 */
@Pipe({ name: 'reais' })
export class ReaisPipe implements PipeTransform {
  readonly transform = emReais;
}
