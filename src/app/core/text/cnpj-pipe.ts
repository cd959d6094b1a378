/*
 * Punctuates values of exactly 14 characters, "12345678000190" as "12.345.678/0001-90". Other
 * lengths stay as they are.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import type { Texto } from './texto';

@Pipe({ name: 'cnpj' })
export class CnpjPipe implements PipeTransform {
  transform(cnpj: Texto): string {
    const texto = String(cnpj || '');
    return texto.length === 14
      ? texto.replace(/(..)(...)(...)(....)(..)/, '$1.$2.$3/$4-$5')
      : texto;
  }
}
