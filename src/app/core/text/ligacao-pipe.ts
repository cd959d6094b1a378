import { Pipe, type PipeTransform } from '@angular/core';

import { digitosTelefone } from './telefone';

/** The digits to dial: a number with its area code is called with a zero in front. */
@Pipe({ name: 'ligacao' })
export class LigacaoPipe implements PipeTransform {
  transform<T extends string | null | undefined>(telefone: T): T | string {
    if (!telefone || telefone.length < 2) return telefone;
    const numero = digitosTelefone(telefone);
    return numero.length < 10 || numero.startsWith('0') ? numero : `0${numero}`;
  }
}
