import { Pipe, type PipeTransform } from '@angular/core';

import { formatarCep } from './cep';

@Pipe({ name: 'cep' })
export class CepPipe implements PipeTransform {
  transform(cep: string | number | null | undefined): string {
    return formatarCep(cep);
  }
}
