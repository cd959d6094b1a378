import { Pipe, type PipeTransform } from '@angular/core';

import { formatarTelefone } from './telefone';
import { type Texto, textoDe } from './texto';

/** Formats a text of digits as a phone number. Any other text stays as it is. */
@Pipe({ name: 'telefone' })
export class TelefonePipe implements PipeTransform {
  transform(valor: Texto): string {
    const telefone = textoDe(valor);
    return /^\d{2,}$/.test(telefone) ? formatarTelefone(telefone) : telefone;
  }
}
