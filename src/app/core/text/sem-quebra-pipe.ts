import { Pipe, type PipeTransform } from '@angular/core';

/**
 * An address or a date for the screen, where no line begins with a dash or ends in "CEP:". What is
 * copied, shared or searched for keeps its plain blanks.
 */
@Pipe({ name: 'semQuebra' })
export class SemQuebraPipe implements PipeTransform {
  transform<T>(valor: T): T | string {
    return typeof valor === 'string'
      ? valor.replaceAll(' - ', '\u00a0- ').replaceAll('CEP: ', 'CEP:\u00a0')
      : valor;
  }
}
