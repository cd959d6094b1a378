import { Pipe, type PipeTransform } from '@angular/core';

/** Only the first one: "A_B_C" is "A B_C". */
@Pipe({ name: 'noUnderline' })
export class NoUnderlinePipe implements PipeTransform {
  transform(texto: string | null | undefined): string {
    return (texto ?? '').replace('_', ' ');
  }
}
