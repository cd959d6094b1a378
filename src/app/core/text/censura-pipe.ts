import { Pipe, type PipeTransform } from '@angular/core';

import type { Texto } from './texto';

/** Hides `quantidade` characters of an account number, beginning at `inicio`: "123456" becomes "***456". */
@Pipe({ name: 'censura' })
export class CensuraPipe implements PipeTransform {
  transform(texto: Texto, inicio: number, quantidade: number): string {
    return String(texto ?? '').replace(/./g, (letra, i: number) =>
      i >= inicio && i < inicio + quantidade ? '*' : letra,
    );
  }
}
