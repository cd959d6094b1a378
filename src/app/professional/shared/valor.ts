import { Pipe, type PipeTransform } from '@angular/core';

import { CurrencyFormatPipe } from '../../core/text/currency-format-pipe';
import { lerDinheiro } from '../../core/text/dinheiro';

/** An amount as the back end sends it: a number, or a text with a decimal point or comma. */
export type Valor = number | string;

export function lerValor(valor: Valor | null | undefined): number {
  return (String(valor).includes(',') ? lerDinheiro(valor) : Number(valor)) || 0;
}

/** "R$ 1.234,50", with a third decimal where the back end sends one. */
export function emReais(valor: Valor | null | undefined): string {
  return `R$\u00a0${new CurrencyFormatPipe().transform(valor)}`;
}

@Pipe({ name: 'reais' })
export class ReaisPipe implements PipeTransform {
  readonly transform = emReais;
}
