import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'cnpj' })
export class CnpjPipe implements PipeTransform {
  transform(cnpj: string | number | null | undefined): string {
    const texto = String(cnpj || '');
    return texto.length === 14
      ? texto.replace(/(..)(...)(...)(....)(..)/, '$1.$2.$3/$4-$5')
      : texto;
  }
}
