/*
 * Makes the postcode format available to templates: the number 1001000 is shown as "01001-000".
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { formatarCep } from './cep';
import type { Texto } from './texto';

@Pipe({ name: 'cep' })
export class CepPipe implements PipeTransform {
  transform(cep: Texto): string {
    return formatarCep(cep);
  }
}
