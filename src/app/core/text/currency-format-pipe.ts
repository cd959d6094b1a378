import { Pipe, type PipeTransform } from '@angular/core';

import { lerValor } from './dinheiro';
import { type Texto, textoDe } from './texto';

/**
 * Formats an amount: "1.234,50", or "R$ 1.234,50" with `comSimbolo`. If the amount is missing: "--".
 *
 * In a template, use the pipe `dinheiro`.
 */
@Pipe({ name: 'currencyformat' })
export class CurrencyFormatPipe implements PipeTransform {
  transform(valor: Texto, currency = 'BRL', comSimbolo = false): string {
    const texto = textoDe(valor);
    if (!texto.trim()) return '--';
    const numero = lerValor(valor);
    if (numero === 0) return comSimbolo ? 'R$ 0,00' : '0,00';
    if (!numero) return texto;
    return comSimbolo
      ? numero.toLocaleString('pt-BR', { style: 'currency', currency })
      : numero.toLocaleString('pt-BR', { minimumFractionDigits: 2, maximumFractionDigits: 3 });
  }
}
