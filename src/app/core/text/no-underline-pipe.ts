import { Pipe, type PipeTransform } from '@angular/core';

import { type Texto, textoDe } from './texto';

/** Only the first one: "A_B_C" is "A B_C". */
@Pipe({ name: 'noUnderline' })
export class NoUnderlinePipe implements PipeTransform {
  transform(texto: Texto): string {
    return textoDe(texto).replace('_', ' ');
  }
}
