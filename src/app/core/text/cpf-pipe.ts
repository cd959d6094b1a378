import { Pipe, type PipeTransform } from '@angular/core';

import { formatarCpf } from './cpf';

@Pipe({ name: 'cpf' })
export class CpfPipe implements PipeTransform {
  transform(cpf: string | number | null | undefined): string {
    return formatarCpf(cpf);
  }
}
