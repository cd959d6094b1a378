import { Pipe, type PipeTransform } from '@angular/core';

import type { Texto } from './texto';

/** Hides so many characters of an account number, from a place on: "123456" is "***456". */
@Pipe({ name: 'censura' })
export class CensuraPipe implements PipeTransform {
  transform(texto: Texto, inicio: number, quantidade: number): string {
    return String(texto ?? '').replace(/./g, (letra, i: number) =>
      i >= inicio && i < inicio + quantidade ? '*' : letra,
    );
  }
}
