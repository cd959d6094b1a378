import { Pipe, type PipeTransform } from '@angular/core';

/**
 * For showing a street address or a date: no line begins with a dash or ends in "CEP:". Don't use it for text
 * that is copied, shared or searched, because it replaces some blanks by non-breaking ones.
 */
@Pipe({ name: 'semQuebra' })
export class SemQuebraPipe implements PipeTransform {
  transform<T>(valor: T): T | string {
    return typeof valor === 'string'
      ? valor.replaceAll(' - ', '\u00a0- ').replaceAll('CEP: ', 'CEP:\u00a0')
      : valor;
  }
}
