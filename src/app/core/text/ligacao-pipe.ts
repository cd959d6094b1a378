import { Pipe, type PipeTransform } from '@angular/core';

import { numeroParaLigar } from './telefone';
import type { Texto } from './texto';

/** The phone number as it must be dialled. */
@Pipe({ name: 'ligacao' })
export class LigacaoPipe implements PipeTransform {
  transform(valor: Texto): string {
    return numeroParaLigar(valor);
  }
}
