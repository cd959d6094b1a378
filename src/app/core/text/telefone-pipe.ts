import { Pipe, type PipeTransform } from '@angular/core';

import { formatarTelefone } from './telefone';

/** Digits as a phone number; what is written in any other way stays as it is. */
@Pipe({ name: 'telefone' })
export class TelefonePipe implements PipeTransform {
  transform<T extends string | null | undefined>(telefone: T): T | string {
    return telefone && /^\d{2,}$/.test(telefone) ? formatarTelefone(telefone) : telefone;
  }
}
