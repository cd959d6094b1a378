/*
 * Hands the value to `formatarCpf`, so a partly hidden CPF passes through unchanged.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { formatarCpf } from './cpf';
import type { Texto } from './texto';

@Pipe({ name: 'cpf' })
export class CpfPipe implements PipeTransform {
  transform(cpf: Texto): string {
    return formatarCpf(cpf);
  }
}
