import { Pipe, type PipeTransform } from '@angular/core';

import { formatarTelefone } from './telefone';
import { type Texto, textoDe } from './texto';

/** Digits as a phone number; what is written in any other way stays as it is. */
@Pipe({ name: 'telefone' })
export class TelefonePipe implements PipeTransform {
  transform(valor: Texto): string {
    const telefone = textoDe(valor);
    return /^\d{2,}$/.test(telefone) ? formatarTelefone(telefone) : telefone;
  }
}
