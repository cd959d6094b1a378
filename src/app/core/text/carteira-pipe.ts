/*
 * Splits a number into groups of 1, 3, 12 and the remaining characters: "12345678901234567"
 * becomes "1 234 567890123456 7". Null, 0 or an empty text gives an empty text.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import type { Texto } from './texto';

@Pipe({ name: 'carteira' })
export class CarteiraPipe implements PipeTransform {
  transform(numero: Texto): string {
    const texto = String(numero || '');
    return (
      texto && [[0, 1], [1, 4], [4, 16], [16]].map(([de, ate]) => texto.slice(de, ate)).join(' ')
    );
  }
}
