/*
 * Punctuates codes of exactly six characters. Other lengths pass unchanged, and null or 0 gives an
 * empty text.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import type { Texto } from './texto';

/** The code of a health-plan operator: "12.345-6". */
@Pipe({ name: 'codigoAns' })
export class CodigoAnsPipe implements PipeTransform {
  transform(codigo: Texto): string {
    const texto = String(codigo || '');
    return texto.length === 6 ? texto.replace(/(..)(...)(.)/, '$1.$2-$3') : texto;
  }
}
