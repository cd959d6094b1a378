import { Pipe, type PipeTransform } from '@angular/core';

import { digitosTelefone } from './telefone';
import { type Texto, textoDe } from './texto';

/** The digits to dial: a number with its area code is called with a zero in front. */
@Pipe({ name: 'ligacao' })
export class LigacaoPipe implements PipeTransform {
  transform(valor: Texto): string {
    const telefone = textoDe(valor);
    if (telefone.length < 2) return telefone;
    const numero = digitosTelefone(telefone);
    return numero.length < 10 || numero.startsWith('0') ? numero : `0${numero}`;
  }
}
